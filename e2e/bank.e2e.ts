import { signIn } from './signIn.ts'
import { expect, test } from './walk.ts'

test('the balances of the accounts are read again after a failure, and lead to the payments', async ({
  page,
  context,
  service,
}) => {
  await service.rule({ path: 'bank/agreements', status: 500 })
  await signIn(page, 'Kari')
  await page.getByRole('button', { name: 'Bank module' }).click()
  await page.getByRole('button', { name: 'Close' }).click()
  // Not a word of a company without accounts.
  await page.getByRole('button', { name: /^Oops/ }).click()
  await expect(page.getByText('Driftskonto')).toBeVisible()
  await expect(page.getByText('NOK 1,500.00')).toBeVisible()

  const opened = context.waitForEvent('page')
  await page.getByRole('button', { name: 'Payments' }).click()
  expect((await opened).url()).toContain('/web/')
})

test('a company without accounts is led to where they are connected', async ({ page, service }) => {
  for (const { id } of await service.records('bankAgreement'))
    await service.change('bankAgreement', { id, isActive: false })
  await signIn(page, 'Kari')
  await page.getByRole('button', { name: 'Bank module' }).click()
  await expect(page.getByText('The bank onboarding is not completed yet')).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('button', { name: 'Bank module' })).toBeVisible()
})
