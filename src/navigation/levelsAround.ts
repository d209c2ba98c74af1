import type { NavigationState, ParamListBase } from '@react-navigation/native'

type Level = { state: NavigationState<ParamListBase>; key: string }

/** The navigators around a route, the innermost first, each with the key of its route that leads there. */
export function levelsAround(state: NavigationState, key: string): Level[] {
  for (const route of state.routes) {
    if (route.key === key) return [{ state, key }]
    const inner = route.state ? levelsAround(route.state as NavigationState, key) : []
    if (inner.length) return [...inner, { state, key: route.key }]
  }
  return []
}
