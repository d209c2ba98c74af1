import { createAction } from '@reduxjs/toolkit'
import type { Product, Wholesaler } from './records'

export const LOAD_PRODUCTS = 'DROPDOWN:LOAD_PRODUCTS'
export const LOAD_PRODUCTS_DONE = 'DROPDOWN:LOAD_PRODUCTS_DONE'
export const SEARCH_PRODUCTS = 'DROPDOWN:SEARCH_PRODUCTS'
export const SEARCH_PRODUCTS_DONE = 'DROPDOWN:SEARCH_PRODUCTS_DONE'
export const CLEAR_PRODUCTS = 'DROPDOWN:CLEAR_PRODUCTS'

type ProductsWish = {
  /** None for the company's own products. */
  wholesaler?: Wholesaler
  /** The next page, instead of the first. */
  isLoadMore?: boolean
}
type ProductSearch = ProductsWish & { text: string }
type ProductPage = { products: Product[]; isLoadMore?: boolean }

export const DropdownActions = {
  loadProducts: createAction<ProductsWish | undefined>(LOAD_PRODUCTS),
  loadProductsDone: createAction<ProductPage | undefined>(LOAD_PRODUCTS_DONE),
  searchProducts: createAction<ProductSearch>(SEARCH_PRODUCTS),
  searchProductsDone: createAction<ProductPage | undefined>(SEARCH_PRODUCTS_DONE),
  clearProducts: createAction(CLEAR_PRODUCTS),
}
