import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'

import { articles } from '../backend/seed/blog'
import type { Customer } from '../backend/seed/customers'
import { routes, type RouteName } from '../src/core/routes'
import type { recordedCalls } from '../src/platform/recorder'
import { credentialsOf, openApp } from './browser'
import { complaintsOf } from './complaints'
import { followLink } from './shopper'
import { run, type Stage } from './stage'

type Link = [link: string, screen: string]
type Landings = Partial<Record<string, RouteName>>

/**
 * Links that open another screen than that of their name, such as when that screen needs params.
 */
const landings: Landings = {
  Main: 'Market',
  Reorder: 'Basket',
  PaymentTab: 'Payment',
  CampaignStack: 'Campaign',
  ChangePass: 'ForgotPassword',
  VerifyPass: 'ForgotPassword',
  OrderHistoryItemDetail: 'OrderHistory',
  PoDetail: 'OrderHistory',
  SignUpFillEmailAndPassword: 'SignUp',
  SignUpFillPhoneNumber: 'SignUp',
  SignUpFillOtp: 'SignUp',
  SignUpFillInformation: 'SignUp',
  SignUpFillInformationEndUser: 'SignUp',
  SignUpPinLocation: 'SignUp',
  SignUpFillAddress: 'SignUp',
}

const guestLandings: Landings = {
  ...landings,
  ...Object.fromEntries(
    Object.entries(routes).flatMap(([name, route]) =>
      route.isForCustomers ? [[name, 'Login']] : [],
    ),
  ),
  External: 'Welcome',
  Referrer: 'Welcome',
  SignUpSuccess: 'Welcome',
  Tutorial: 'Welcome',
  WebView: 'Welcome',
}

const customerLandings: Landings = {
  ...landings,
  Detail: 'Message',
  External: 'Market',
  Login: 'Market',
  PaymentDebitCredit: 'Payment',
  PaymentNow: 'Payment',
  PaymentOtp: 'Payment',
  PaymentQrCode: 'Payment',
  PaymentResult: 'Payment',
  PaymentSecure: 'AddCreditCard',
  Referrer: 'Market',
  SignUpSuccess: 'Market',
  Splash: 'Market',
  Tutorial: 'Market',
  WebView: 'Market',
  Welcome: 'Market',
}

/** Stands for content that no longer exists. The browser logs a 404 for it, which is right. */
const GONE = 'gone'

/** Links as messages and posts contain them, to content that exists and to content that is gone. */
const fullLinks: Link[] = [
  ['item/100001', 'ProductDetail'],
  [`item/${GONE}`, 'ProductDetail'],
  ['post/promotion-pork-weeks', 'PostDetail'],
  ['post/brand-valden', 'PostDetail'],
  [`post/${GONE}`, 'PostDetail'],
  ['market/meat', 'ProductCategory'],
  [`market/vegetables/${GONE}`, 'ProductCategory'],
  ['campaign/21/Summer%20fruit', 'MarketBannerListItem'],
  ['section/1/Fish', 'MarketSectionListItem'],
  [`blog/${GONE}`, 'BlogScreen'],
  ['payment', 'Payment'],
  ['registration/invitation/KRUA7/en', 'SignUpInvitation'],
]

type Global = { recordedCalls: typeof recordedCalls }

const isInFront = (screen: string) =>
  (globalThis as unknown as Global)
    .recordedCalls('analytics')
    .findLast(({ args: [event] }) => event === 'screen_view')
    ?.args.some((values) => (values as { screen_name?: string }).screen_name === screen)

/** What is wrong with the screen in front, which may still be loading. */
function faultsInFront() {
  const inFront = Array.from(
    document.querySelectorAll('a, input, iframe, [role], [dir=auto]'),
  ).filter((element) => {
    const { x, y, width, height } = element.getBoundingClientRect()
    const isOnTop = element.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    return isOnTop && !element.closest('[data-testid=chat-button]')
  })
  const belowTitle = inFront.filter((element) => element.getBoundingClientRect().bottom > 64)
  return [
    !belowTitle.some((element) => element.matches('input, iframe, [role=button], [dir]')) &&
      'shows nothing',
    !inFront.some((element) => element.matches('a, [role=button], [role=link], [role=tab]')) &&
      'cannot be left',
    inFront.some((element) => element.matches('[role=progressbar]')) && 'loads for ever',
  ].filter(Boolean)
}

/** The screen from which each link is followed. It sends no requests. */
const START = 'StartUp'

async function arriveAt(page: Page, screen: string) {
  await page.waitForFunction(isInFront, screen, { polling: 50 })
  await page.waitForFunction(`(${faultsInFront})().length === 0`, undefined, { polling: 50 })
}

/**
 * Opens the app and follows `links` until none is left; several calls can share the list. Resolves
 * with what is wrong.
 */
async function followAll({ backEnd, browser }: Stage, links: Link[], customer?: Customer) {
  const page = await openApp(browser, {
    app: backEnd.url,
    language: 'en',
    link: `morvella://navigation/${START}`,
    as: customer && credentialsOf(customer),
  })
  const complaints = complaintsOf(page)
  const faults: string[] = []
  for (let next = links.shift(); next; next = links.shift()) {
    const [link, screen] = next
    try {
      await followLink(page, `navigation/${START}`)
      await arriveAt(page, START)
      await followLink(page, link)
      await arriveAt(page, screen)
    } catch {
      const seen = await page.evaluate(faultsInFront)
      complaints.push(`${screen} ${seen.join(', ') || 'does not open'}`)
    }
    const held = complaints
      .splice(0)
      .filter((text) => !link.endsWith(GONE) || !text.includes('404'))
    faults.push(...held.map((text) => `${link}: ${text}`))
  }
  return faults
}

const linksTo = (landings: Landings): Link[] => [
  ...Object.keys(routes).map((name): Link => [`navigation/${name}`, landings[name] ?? name]),
  ...fullLinks,
]

run('every link leads a guest and a customer to a screen that makes sense', async (stage) => {
  const { world } = stage.backEnd
  const [customer] = world.customers
  world.carts.set(customer.record.user_id, [{ guid: 'carrots-bag-1-kg', quantity: 20 }])
  const forGuests = linksTo(guestLandings)
  const forCustomers = linksTo(customerLandings)
  const faults = await Promise.all([
    followAll(stage, forGuests),
    followAll(stage, forGuests),
    followAll(stage, forCustomers, customer),
    followAll(stage, forCustomers, customer),
  ])
  assert.deepEqual(faults.flat(), [])
})

run('a link leads to its page again after the reader has gone on', async ({ backEnd, browser }) => {
  const [{ path, title, links }] = articles
  const link = `morvella://blog/${path}`
  const page = await openApp(browser, { app: backEnd.url, language: 'en', link })
  const blog = page.frameLocator('iframe')
  const article = blog.getByRole('heading', { name: title.en })
  await article.waitFor()
  await blog.getByRole('link', { name: links[0].text.en }).click()
  await article.waitFor({ state: 'detached' })
  await followLink(page, `blog/${path}`)
  await article.waitFor()

  await followLink(page, 'payment')
  const invoices = page.frameLocator('iframe').last().getByText('sign in to see your invoices')
  await invoices.evaluate(() => location.assign('/en/privacy-policy'))
  await invoices.waitFor({ state: 'detached' })
  await followLink(page, 'payment')
  await invoices.waitFor()
})
