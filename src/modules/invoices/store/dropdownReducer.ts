import { createReducer } from '@reduxjs/toolkit'

export type Product = {
  id: number
  name: string
  /** The company's own number; a wholesaler's product has none. */
  number?: string
  elNumber?: string
  nrfNumber?: string
}

export type DropdownState = {
  products: {
    values: Product[]
    /** The search results. */
    temp: Product[]
    isSearching: boolean
  }
}

export const INITIAL_STATE: DropdownState = {
  products: { values: [], temp: [], isSearching: false },
}

/** The products that the order line editor offers. */
const dropdownReducer = createReducer(INITIAL_STATE, builder =>
  builder.addCase('DROPDOWN:CLEAR_PRODUCTS', () => INITIAL_STATE),
)

export default dropdownReducer
