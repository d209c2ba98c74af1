export { RouteDrawing as RouteMap } from './RouteDrawing'
