/** What a view needs so that a finger drags it. A phone's needs nothing. */
export const draggable = {}
