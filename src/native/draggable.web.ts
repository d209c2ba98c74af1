/**
 * A browser hands a touch to the nearest thing that listens for clicks, such as a button beside the
 * view, so the view has to listen too.
 */
export const draggable = { onClick: () => {} }
