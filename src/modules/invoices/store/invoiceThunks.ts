import { ledgoraApi } from '@/api/client'
import { valuesOf } from '@/api/envelope'
import type { ApiEnvelope } from '@/api/types'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { REQUEST_COUNTRIES, REQUEST_CURRENCIES } from './actionTypes'
import type { Country, Currency } from './records'

/** What the form of a new customer chooses from. */
export const invoiceThunks = {
  requestCountries: createAppAsyncThunk(REQUEST_COUNTRIES, () =>
    valuesOf(
      ledgoraApi.get<ApiEnvelope<Country>>({
        url: 'country',
        params: { fields: 'id, name, isoAlpha2Code' },
      }),
    ),
  ),
  requestCurrencies: createAppAsyncThunk(REQUEST_CURRENCIES, () =>
    valuesOf(
      ledgoraApi.get<ApiEnvelope<Currency>>({ url: 'currency', params: { fields: 'id, code' } }),
    ),
  ),
}
