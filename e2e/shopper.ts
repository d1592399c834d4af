import type { Locator, Page } from 'playwright-core'

import type { Customer } from '../backend/seed/customers'
import { en, th, type Strings } from '../src/strings/texts'
import type { Language } from './browser'

/** One step through the app: does `press`, then waits for `result`. */
export type Step = (name: string, press: () => Promise<void>, result: Locator) => Promise<void>

/** A customer in front of the app, who finds buttons and fields by their words. */
export interface Shopper {
  page: Page
  texts: Strings
  step: Step
}

export function newShopper(page: Page, language: Language): Shopper {
  const texts = language === 'th' ? th : en
  // On a new device, a popover about the notification bell may show at any time: close it.
  const { title } = texts.notificationPopover
  const closePopover = async () => {
    const button = page.getByRole('button', { name: texts.gotIt })
    // The popover may have closed with its screen. If it still shows, this runs again.
    await button.click({ timeout: 2000 }).catch(() => {})
  }
  void page.addLocatorHandler(page.getByText(title), closePopover, { noWaitAfter: true })
  return {
    page,
    texts,
    async step(_, press, result) {
      await press()
      await result.waitFor()
    },
  }
}

/** The buttons and tabs on the way to an order, whether the present screen has them or not. */
export function buttons({ page, texts }: Pick<Shopper, 'page' | 'texts'>) {
  const button = (name: string | RegExp) =>
    page.getByRole('button', { name, exact: true, disabled: false })
  const tab = (name: string) => page.getByRole('tab', { name })
  return {
    startOrdering: button(texts.orderAllYouNeedNow),
    login: button(texts.login),
    back: button(texts.back),
    close: button(texts.close),
    /** The first one: each part of a page that failed to load has its own "Try again". */
    tryAgain: button(texts.tryAgain).first(),
    search: page.getByRole('search').or(button(texts.searchNormal)),
    addToCart: button(texts.addToCart),
    /** The cart's label also names how many products are in it. */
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

/** From the introduction to the page that offers to sign in or to register. */
export async function arrive(shopper: Shopper, url: string, language: Language) {
  await shopper.page.goto(url)
  if (language === 'en') await shopper.page.getByRole('button', { name: 'Eng' }).click()
  await getToKnow(shopper)
}

/** Opens a link of the app, whatever dialog is open. */
export const followLink = (page: Page, link: string) =>
  page.evaluate((hash) => {
    location.hash = hash
  }, `morvella://${link}`)

/** Saves another account on the device. The signed-in customer stays the same. */
export async function addAccount({ page, texts }: Shopper, { record, password }: Customer) {
  await followLink(page, 'navigation/Account')
  await page.getByRole('button', { name: texts.yourAccountAdd }).click()
  await page.getByLabel(texts.email).fill(record.email)
  await page.getByLabel(texts.password).fill(password)
  await page.getByRole('button', { name: texts.addAccount, exact: true }).last().click()
  await page.getByText(record.email).waitFor()
}

/** Switches to an account that is saved on the device. */
export async function switchTo({ page, texts }: Shopper, { record }: Customer) {
  await followLink(page, 'navigation/Account')
  await page
    .getByRole('button', { name: new RegExp(record.email) })
    .first()
    .click()
  await page.getByRole('button', { name: texts.switchOk3, exact: true }).click()
  await buttons({ page, texts }).marketTab.waitFor()
}

/** Puts the first product of a category or search into the cart. */
export async function addFirst(shopper: Shopper) {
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

/** The lines of the cart or the checkout, by the remove button that each of them has. */
export const linesIn = ({ page, texts }: Shopper) =>
  page.getByRole('button', { name: new RegExp(`^${texts.removeProduct} `) })

/** The products of the reorder list, by name and pack; the chips above them have a name alone. */
export const boughtBefore = (page: Page) =>
  page.getByTestId('reorder-list').getByRole('checkbox', { name: /, /, disabled: false })

/** The cart takes no press while it is being saved: then the shopper presses again. */
export async function openCart({ page, texts }: Shopper) {
  const { cart } = buttons({ page, texts })
  await cart.click()
  const again = () => cart.click({ timeout: 5000 })
  await cart
    .waitFor({ state: 'hidden', timeout: 3000 })
    .catch(again)
    .catch(() => {})
}

/** Goes from any screen through the checkout, until the order only has to be placed. */
export async function checkOut(shopper: Shopper) {
  const { step } = shopper
  const press = buttons(shopper)
  await step('open the cart', () => openCart(shopper), press.orderNow)
  await step('go to the checkout', () => press.orderNow.click(), press.date.first())
  await step('choose a date', () => press.date.first().click(), press.time.first())
  await step('choose a time', () => press.time.first().click(), press.placeOrder)
}

/** Applies a promo code from the wallet to the order. */
export async function applyCode({ page, texts, step }: Shopper, code: string) {
  const button = (name: string) => page.getByRole('button', { name })
  const apply = button(`${texts.apply} ${code}`)
  await step('open the codes', () => button(texts.applyPromoCode).click(), apply)
  const praise = page.getByText(texts.promoCodeApplySuccessfully)
  async function press() {
    await apply.click()
    // The toast covers the back button for a moment.
    await praise.waitFor()
    await praise.waitFor({ state: 'detached' })
  }
  await step('apply the code', press, button(texts.promoCodeClear))
}

export async function placeOrder(shopper: Shopper) {
  const { placeOrder: place, goToPayment } = buttons(shopper)
  await shopper.step('place the order', () => place.click(), goToPayment)
}

/** Pays with the card that the customer has already. */
export async function pay(shopper: Shopper) {
  const press = buttons(shopper)
  await shopper.step('choose to pay by card', () => press.payByCard.click(), press.confirmPayment)
  await confirmPayment(shopper)
}

/** Pays with the card that is chosen. */
export async function confirmPayment(shopper: Shopper) {
  const { step } = shopper
  const press = buttons(shopper)
  await step('pay', () => press.confirmPayment.click(), press.paymentDone)
  await step('see the orders', () => press.paymentDone.click(), press.ordersTab)
}
