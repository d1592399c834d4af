import type { Locator, Page } from 'playwright-core'
import type { Customer } from '../backend/seed/customers'
import { en, th, type Strings } from '../src/strings/texts'
import type { Language } from './browser'

/** Does one thing in the app and sees what comes of it. */
export type Step = (name: string, press: () => Promise<void>, result: Locator) => Promise<void>

/** A person in front of the app, who finds things by what they say. */
export interface Shopper {
  page: Page
  texts: Strings
  step: Step
}

export function newShopper(page: Page, language: Language): Shopper {
  const texts = language === 'th' ? th : en
  // A new device points at the bell when it has nothing more important to say.
  const { title } = texts.notificationPopover
  void page.addLocatorHandler(page.getByText(title), () =>
    page.getByRole('button', { name: texts.gotIt }).click(),
  )
  return {
    page,
    texts,
    async step(_, press, result) {
      await press()
      await result.waitFor()
    },
  }
}

/** What there is to press on the way to an order, whether it is in sight or not. */
export function buttons({ page, texts }: Pick<Shopper, 'page' | 'texts'>) {
  const button = (name: string | RegExp) =>
    page.getByRole('button', { name, exact: true, disabled: false })
  const tab = (name: string) => page.getByRole('tab', { name })
  return {
    startOrdering: button(texts.orderAllYouNeedNow),
    login: button(texts.login),
    back: button(texts.back),
    close: button(texts.close),
    /** Each part of a page that failed has its own. */
    tryAgain: button(texts.tryAgain).first(),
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
    payByCard: page.frameLocator('iframe').getByRole('button', { name: /ชำระด้วยบัตร|Pay by card/ }),
    confirmPayment: button(texts.confirmPayment),
    paymentDone: button(texts.paymentStateSuccess.button),
    marketTab: tab(texts.market),
    ordersTab: tab(texts.orderStatus),
    paymentTab: tab(texts.payment),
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
  const { page, texts, step } = shopper
  const press = buttons(shopper)
  await step('open the sign-in form', () => press.login.click(), page.getByLabel(texts.email))
  await page.getByLabel(texts.email).fill(record.email)
  await page.getByLabel(texts.password).fill(password)
  await step('sign in', () => press.login.click(), press.marketTab)
}

/** Opens a link of the app, whatever dialog is open. */
export const followLink = (page: Page, link: string) =>
  page.evaluate((hash) => {
    location.hash = hash
  }, `morvella://${link}`)

/** Puts the first product of a category or search into the cart. */
async function addFirst(shopper: Shopper) {
  const { page, texts, step } = shopper
  const more = page.getByRole('button', { name: texts.increaseQuantity })
  await step('add to the cart', () => buttons(shopper).addToCart.first().click(), more.first())
}

export async function addFromCategory(shopper: Shopper, name: string) {
  const category = shopper.page.getByRole('button', { name }).first()
  await shopper.step('open a category', () => category.click(), buttons(shopper).addToCart.first())
  await addFirst(shopper)
}

export async function addFromSearch(shopper: Shopper, keyword: string) {
  const { page, texts, step } = shopper
  const press = buttons(shopper)
  const field = page.getByRole('textbox', { name: texts.search })
  await step('open the search', () => press.search.click(), field)
  await field.fill(keyword)
  await step('search', () => field.press('Enter'), press.addToCart.first())
  await addFirst(shopper)
}

/** What the cart and the checkout list, by the button that each product has there. */
export const linesIn = ({ page, texts }: Shopper) =>
  page.getByRole('button', { name: texts.removeProduct, exact: true })

/** From anywhere to the order that only needs to be placed. */
export async function checkOut(shopper: Shopper) {
  const { step } = shopper
  const press = buttons(shopper)
  await step('open the cart', () => press.cart.click(), press.orderNow)
  await step('go to the checkout', () => press.orderNow.click(), press.date.first())
  await step('choose a date', () => press.date.first().click(), press.time.first())
  await step('choose a time', () => press.time.first().click(), press.placeOrder)
}

export async function placeOrder(shopper: Shopper) {
  const { placeOrder: place, goToPayment } = buttons(shopper)
  await shopper.step('place the order', () => place.click(), goToPayment)
}

/** Pays with the card that the customer has already. */
export async function pay(shopper: Shopper) {
  const { step } = shopper
  const press = buttons(shopper)
  await step('choose to pay by card', () => press.payByCard.click(), press.confirmPayment)
  await step('pay', () => press.confirmPayment.click(), press.paymentDone)
  await step('see the orders', () => press.paymentDone.click(), press.ordersTab)
}
