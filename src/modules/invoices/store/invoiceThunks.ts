import { get, valuesOf } from '@/api/envelope'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { REQUEST_COUNTRIES, REQUEST_CURRENCIES } from './actionTypes'
import type { Country, Currency } from './records'

/** What the form of a new customer chooses from. */
export const invoiceThunks = {
  requestCountries: createAppAsyncThunk(REQUEST_COUNTRIES, () =>
    valuesOf(get<Country>('country', { fields: 'id, name, isoAlpha2Code' })),
  ),
  requestCurrencies: createAppAsyncThunk(REQUEST_CURRENCIES, () =>
    valuesOf(get<Currency>('currency', { fields: 'id, code' })),
  ),
}
