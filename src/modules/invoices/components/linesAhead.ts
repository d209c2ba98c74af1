/**
 * How far beyond the view a list draws its order lines. It gives the places of lines that have gone to new
 * ones, which mixes up their order for the Tab key and a browser's screen reader: so far ahead, that needs
 * more than fifty lines.
 */
export const LINES_AHEAD = 1500
