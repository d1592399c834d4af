import type { Locator, Page } from 'playwright-core'

import type { World } from '../backend/world'
import { buttons, followLink, type Shopper } from './shopper'

/**
 * A stop on a tour: a link of the app, an element to press or a function to call, and what shows
 * then.
 */
type Stop = [way: string | Locator | (() => Promise<void>), seen: Locator]

function finders({ page, texts }: Shopper) {
  const named = (role: Parameters<typeof page.getByRole>[0]) => (name: string | RegExp) =>
    page.getByRole(role, { name: typeof name === 'string' ? name.trim() : name }).first()
  return {
    button: named('button'),
    heading: named('heading'),
    tab: named('tab'),
    field: named('textbox'),
    list: named('combobox'),
    link: named('link'),
    text: (text: string) => page.getByText(text).filter({ visible: true }).first(),
    choice: page.getByRole('radio'),
    dialog: page.getByRole('dialog'),
    webPage: page.locator('iframe').filter({ visible: true }),
  }
}

function visitAsGuest(shopper: Shopper): Stop[] {
  const { texts } = shopper
  const { button, heading, field, link, webPage } = finders(shopper)
  const press = buttons(shopper)
  return [
    ['navigation/Welcome', press.login],
    [press.search, field(texts.search)],
    ['navigation/Login', field(texts.password)],
    [link(texts.forgotPassword), heading(texts.forgotPasswordTitle)],
    ['navigation/ForgotEmail', heading(texts.forgotEmailTitle)],
    ['navigation/SignUpInvitation', field(texts.invitationCode)],
    ['navigation/Cart', button(texts.navigateToMarket)],
    ['item/none', heading(texts.detailTitle)],
    ['navigation/BlogScreen', webPage],
  ]
}

function shop(shopper: Shopper): Stop[] {
  const { page, texts } = shopper
  const { button, heading, text, choice, dialog } = finders(shopper)
  const press = buttons(shopper)
  const product = button(/฿/)
  const sorting = button(new RegExp(texts.sorting_price.title))
  return [
    ['navigation/Market', press.marketTab],
    ['market/vegetables', product],
    [sorting, choice.first()],
    [choice.last(), sorting],
    [product, heading(texts.detailTitle)],
    ['navigation/Cart', press.orderNow],
    [button(texts.seeSummaryDetails), text(texts.vatSummary)],
    ['navigation/ConfirmOrder', press.date.first()],
    [press.date.first(), press.time.first()],
    [press.time.first(), button(texts.moreSummaryDetail)],
    [button(texts.moreSummaryDetail), text(texts.vatSummary)],
    [() => page.context().setOffline(true), dialog],
  ]
}

function keepAccount(shopper: Shopper): Stop[] {
  const { texts } = shopper
  const { button, heading, tab, field, list, choice, dialog, webPage } = finders(shopper)
  const place = button(texts.search_location_placeholder)
  return [
    ['navigation/Account', button(texts.yourAccountAdd)],
    [button(texts.yourAccountAdd), field(texts.email)],
    ['navigation/PersonalInfoScreen', webPage],
    ['navigation/AccountVerification', heading(texts.accountVerification)],
    ['navigation/Setting', list(texts.changeLangNew)],
    [list(texts.changeLangNew), choice.first()],
    ['navigation/ChangeUserPassword', field(texts.password)],
    ['navigation/AccountAddress', button(texts.editAddress)],
    [button(texts.editAddress), dialog],
    ['navigation/PinLocation', button(texts.continueToNextStep)],
    [button(texts.continueToNextStep), place],
    [place, field(texts.search_location_placeholder)],
    ['navigation/Message', tab(texts.notioffer)],
    ['navigation/NotificationScreen', heading(texts.notificationCenter.header)],
  ]
}

function collectRewards(shopper: Shopper): Stop[] {
  const { texts } = shopper
  const { button, heading, tab, field } = finders(shopper)
  const remove = button(new RegExp(`^${texts.removeProduct} `))
  return [
    ['navigation/MissionProgram', button(texts.missionProgram.footerButton)],
    ['navigation/PromoCodeWallet', tab(texts.coupon_used)],
    ['navigation/PromoCode', field(texts.enterPromoCode)],
    ['navigation/Coupon', tab(texts.couponUse)],
    ['navigation/Coin', heading(texts.collect_coins)],
    ['navigation/Favorite', remove],
    ['navigation/Basket', field(texts.searchReorder)],
    [remove, button(texts.confirmDeleteReorder.confirm)],
    ['navigation/CampaignStack', heading(texts.campaign)],
    ['navigation/Consent', button(texts.button.accept)],
  ]
}

function payOrders(shopper: Shopper): Stop[] {
  const { texts } = shopper
  const { button, heading, field, text, webPage } = finders(shopper)
  const order = button(/CO2612/)
  const cardNumber = field(texts.creditCard_number)
  return [
    ['navigation/OrderHistory', order],
    [order, button(texts.allDocuments)],
    ['navigation/Payment', webPage],
    ['navigation/PaymentMethod', text(texts.payPlus)],
    ['navigation/PaymentBank', text(texts.howtotransfer)],
    ['navigation/PaymentCreditCard', button(texts.addNewCard)],
    ['navigation/ManageCardScreen', heading(texts.manageCards.header)],
    ['navigation/AddCreditCard', cardNumber],
    [button(texts.continueToNextStep), cardNumber.and(shopper.page.locator('[aria-invalid=true]'))],
  ]
}

/** Ways through the app that together show every kind of screen. */
export const tours = { visitAsGuest, shop, keepAccount, collectRewards, payOrders }

function go(page: Page, way: Stop[0]) {
  if (typeof way === 'string') return followLink(page, way)
  return typeof way === 'function' ? way() : way.click()
}

export async function take(tour: (shopper: Shopper) => Stop[], shopper: Shopper) {
  for (const [way, seen] of tour(shopper)) {
    await shopper.step(String(way), () => go(shopper.page, way), seen)
  }
}

/**
 * Gives each customer a cart with a product in stock, one that is sold out, and too many of a
 * scarce one.
 */
export function fillCarts({ carts, customers, products }: World) {
  const soldOut = products.find(({ stock }) => stock === 0)!
  const scarce = products.find(({ stock = 0 }) => stock > 0)!
  for (const { record } of customers) {
    carts.set(record.user_id, [
      { guid: 'carrots-bag-1-kg', quantity: 20 },
      { guid: soldOut.guid, quantity: 1 },
      { guid: scarce.guid, quantity: scarce.stock! + 1 },
    ])
  }
}
