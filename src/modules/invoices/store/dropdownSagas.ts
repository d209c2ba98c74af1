import { call, put, select } from 'typed-redux-saga'
import { onLatest } from '@/store/watch'
import { logger } from '@/utils/logger'
import { DropdownActions } from './dropdownActions'
import { selectDropdownProductsIndex, selectDropdownSearchedProductsIndex } from './dropdownReducer'
import { PRODUCTS_PER_PAGE, readProducts } from './productRequests'

const SHORTEST_SEARCH = 2

export function* loadProducts({ payload = {} }: ReturnType<typeof DropdownActions.loadProducts>) {
  const { wholesaler, isLoadMore } = payload
  const from = isLoadMore ? yield* select(selectDropdownProductsIndex) : 0
  if (isLoadMore && from < PRODUCTS_PER_PAGE) return
  try {
    const products = yield* call(readProducts, { wholesaler, from })
    yield* put(DropdownActions.loadProductsDone({ products, isLoadMore }))
  } catch (failure) {
    logger.log.error(failure)
    yield* put(DropdownActions.loadProductsDone())
  }
}

export function* searchProducts({
  payload: { text, wholesaler, isLoadMore },
}: ReturnType<typeof DropdownActions.searchProducts>) {
  const from = isLoadMore ? yield* select(selectDropdownSearchedProductsIndex) : 0
  if (isLoadMore && from < PRODUCTS_PER_PAGE) return
  try {
    const products =
      text.length < SHORTEST_SEARCH ? [] : yield* call(readProducts, { text, wholesaler, from })
    yield* put(DropdownActions.searchProductsDone({ products, isLoadMore }))
  } catch (failure) {
    logger.log.error(failure)
    yield* put(DropdownActions.searchProductsDone())
  }
}

export function* dropdownSagas() {
  yield* onLatest(DropdownActions.loadProducts, loadProducts)
  yield* onLatest(DropdownActions.searchProducts, searchProducts)
}
