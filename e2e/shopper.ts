import type { Page } from 'playwright-core'
import type { Customer } from '../backend/seed/customers'
import { en, th, type Strings } from '../src/strings/texts'
import type { Language } from './browser'

/** A person in front of the app, who finds things by what they say. */
export interface Shopper {
  page: Page
  texts: Strings
}

export const newShopper = (page: Page, language: Language): Shopper => ({
  page,
  texts: language === 'th' ? th : en,
})

/** What there is to press on the way to an order, whether it is in sight or not. */
export function buttons({ page, texts }: Shopper) {
  const button = (name: string | RegExp) =>
    page.getByRole('button', { name, exact: true, disabled: false })
  const paymentPage = page.frameLocator('iframe')
  return {
    startOrdering: button(texts.orderAllYouNeedNow),
    login: button(texts.login),
    search: page.getByRole('search').or(button(texts.searchNormal)),
    addToCart: button(texts.addToCart),
    /** It also says how much is in it. */
    cart: button(new RegExp(`^${texts.cart}`)),
    orderNow: button(texts.orderNow),
    /** Such as "Thu 24". */
    date: button(/^\S+ \d{1,2}$/),
    /** Such as "09:00-12:00". */
    time: button(/^\d\d:\d\d-\d\d:\d\d$/),
    placeOrder: button(texts.confirmOrderButton),
    goToPayment: button(texts.goToPayment),
    payByCard: paymentPage.getByRole('button', { name: /ชำระด้วยบัตร|Pay by card/ }),
    confirmPayment: button(texts.confirmPayment),
    paymentDone: button(texts.paymentStateSuccess.button),
  }
}

/** Looks through the introduction. */
export async function getToKnow(shopper: Shopper) {
  const { page, texts } = shopper
  const { startOrdering } = buttons(shopper)
  await page.getByText(texts.introMessage1).hover()
  while (!(await startOrdering.isVisible())) await page.mouse.wheel(page.viewportSize()!.width, 0)
  await startOrdering.click()
}

export async function signIn(shopper: Shopper, { record, password }: Customer) {
  const { page, texts } = shopper
  const { login } = buttons(shopper)
  await login.click()
  await page.getByLabel(texts.email).fill(record.email)
  await page.getByLabel(texts.password).fill(password)
  await login.click()
}

export async function search(shopper: Shopper, keyword: string) {
  const { page, texts } = shopper
  await buttons(shopper).search.click()
  await page.getByRole('textbox', { name: texts.search }).fill(keyword)
  await page.keyboard.press('Enter')
}
