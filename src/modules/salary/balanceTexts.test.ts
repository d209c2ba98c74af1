import { formatAmount, formatBookedDate, getCurrencyCode } from './balanceTexts'

const TODAY = '2025-03-12'

test.each([
  [{ availableAmount: 500, bookedAmount: 400 }, '500.00', 'EUR'],
  [{ availableAmount: 0, bookedAmount: 1400.5 }, '1,400.50', 'EUR'],
  // Such an amount has always stood alone.
  [{ availableAmount: 500 }, '500.00', ''],
  [{ availableAmount: 0, bookedAmount: 0 }, '-', ''],
  [undefined, '-', ''],
])('the amount of %j', (balance, amount, currency) => {
  expect(formatAmount(balance, 'en')).toBe(amount)
  expect(getCurrencyCode({ balance, currency: { code: 'EUR' } })).toBe(currency)
})

test.each([
  [{ availableDate: '12-03-2025 14:05:00', bookedDate: '2025-01-01' }, 'Balance today 14:05'],
  [{ bookedDate: '2025-03-12' }, 'Balance today 00:00'],
  [{ availableDate: '05-02-2025 08:00:00' }, 'Balance 5. feb. 2025'],
  [{ availableDate: '', bookedDate: '2025-02-05' }, 'Balance 5. feb. 2025'],
  [{}, 'The balance could not be fetched.'],
  [undefined, 'The balance could not be fetched.'],
])('the time of %j', (balance, text) => {
  expect(formatBookedDate(balance, 'en', TODAY)).toBe(text)
})
