/** The colours of bank cards. A card picks its own by position, so the order must stay. */
export const BANK_PALETTE = {
  CARD_A: '#DFE6FF',
  CARD_B: '#D6F0FF',
  CARD_C: '#CBEAFF',
  CARD_D: '#C2DFFF',
  CARD_E: '#BEE5F6',
  CARD_F: '#B9EDEA',
  CARD_G: '#C6E0EF',
  CARD_H: '#D0F9F7',
  CARD_I: '#D9F4F4',
  CARD_J: '#D9EAF4',
}
