import type { Page } from '@playwright/test'
import { choose, press } from './controls.ts'
import { signIn } from './signIn.ts'

export const openReports = async (page: Page, person: string) => {
  await signIn(page, person)
  await press(page, /^(Modulen for reiser og utlegg|Travels and expenses module)$/)
}

/** Types a place into its field and takes it as it is typed. */
export async function choosePlace(page: Page, field: string, text: string) {
  await press(page, field)
  await page.getByRole('textbox').last().fill(text)
  await choose(page, text)
}
