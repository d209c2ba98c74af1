export { BANK_PALETTE } from './bankPalette'
export * from './colors'
export { getColorBasedOnNumber } from './getColorBasedOnNumber'
