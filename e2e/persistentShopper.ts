import type { BrowserContext, Locator } from 'playwright-core'

import type { Customer } from '../backend/seed/customers'
import {
  addFromCategory,
  addFromSearch,
  buttons,
  checkOut,
  linesIn,
  pay,
  placeOrder,
  signIn,
  type Shopper,
} from './shopper'

/** A shopper who tries each step again until the app shows that it is done. */
interface PersistentShopper extends Shopper {
  /** Texts that the app has announced, such as toasts. */
  heard: string[]
}

/** A step has failed, and the app has told the shopper so. */
export class Setback extends Error {
  name = 'Setback'
}

const PATIENCE_MS = 10_000
const MOST_ATTEMPTS = 20

export async function listen(device: BrowserContext) {
  const heard: string[] = []
  await device.exposeFunction('hear', (words: string) => heard.push(words))
  await device.addInitScript(() => {
    const { hear } = globalThis as unknown as { hear: (words: string | null) => void }
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => Array.from(addedNodes))) {
        if (node instanceof Element && node.closest('[aria-live]')) hear(node.textContent)
      }
    }).observe(document, { childList: true, subtree: true })
  })
  return heard
}

/**
 * Waits for the result of a step. If the step fails, the app must show an error, which throws a
 * `Setback`.
 */
export async function seeResult({ page, texts }: Shopper, step: string, result: Locator) {
  const dialog = page.getByRole('dialog').filter({ has: page.getByRole('button') })
  // Ignore what the customer doesn't see: errors on tabs in the background, and the words for screen
  // readers.
  const inFront = page.locator(':not([aria-hidden="true"] *, body > [aria-live])')
  const error = page.getByText(texts.error).or(page.getByLabel(texts.error)).and(inFront)
  // When the saved cards can't be loaded, the app shows the form for a new card.
  const cardForm = page.getByRole('heading', { name: texts.addNewCard })
  const trouble = error.or(dialog).or(cardForm).last()
  try {
    await Promise.any([result, trouble].map((sight) => sight.waitFor({ timeout: PATIENCE_MS })))
  } catch {
    throw new Error(`"${step}" leads nowhere, and the app says nothing`)
  }
  if (await result.isVisible()) return
  const words = (await trouble.innerText()) || texts.error
  throw new Setback(`"${step}": the app says "${words.replaceAll('\n', ' ')}"`)
}

/**
 * Whether the app has announced an error, or products that are not in the cart any more. The message
 * may come a moment after the app has undone a change.
 */
async function hearsOfTrouble({ page, texts, heard }: PersistentShopper) {
  const [notInCart] = texts.notInCart.split('$')
  const hasHeard = () => heard.some((words) => words === texts.error || words.startsWith(notInCart))
  const giveUpAt = Date.now() + 1000
  while (!hasHeard() && Date.now() < giveUpAt) await page.waitForTimeout(50)
  return hasHeard()
}

/** Closes open dialogs and screens by their buttons until the tabs or the sign-in form show. */
async function goHome(shopper: Shopper) {
  const { page, texts } = shopper
  const press = buttons(shopper)
  const dialog = page.getByRole('dialog').last()
  const ways = [
    dialog.getByRole('button', { name: texts.cancel }),
    press.tryAgain,
    dialog.getByRole('button').last(),
    press.marketTab,
    press.close,
    press.login,
    press.back,
  ]
  const giveUpAt = Date.now() + 2 * PATIENCE_MS
  while (Date.now() < giveUpAt) {
    const areOpen = await Promise.all(ways.map((way) => way.isVisible()))
    const way = ways[areOpen.indexOf(true)]
    if (way === press.login) return
    // The button may vanish before it is pressed. Then look again.
    const isPressed = await way?.click({ timeout: 2000 }).then(
      () => true,
      () => false,
    )
    if (way === press.marketTab && isPressed) return
    await page.waitForTimeout(100)
  }
  throw new Error('There is no way back to the market')
}

async function persist(
  shopper: PersistentShopper,
  wish: string,
  isDone: () => Promise<boolean>,
  attempt: () => Promise<void>,
) {
  const { heard } = shopper
  let hasSeenItDone = false
  for (let attempts = 0; attempts < MOST_ATTEMPTS; attempts += 1) {
    try {
      await goHome(shopper)
      if (await isDone()) return
      if (hasSeenItDone && !(await hearsOfTrouble(shopper))) {
        throw new Error(`${wish}: it was done, and is undone without a word`)
      }
      hasSeenItDone = false
      heard.length = 0
      await goHome(shopper)
      await attempt()
      hasSeenItDone = true
    } catch (error) {
      if (!(error instanceof Setback) && !isTimeout(error)) throw error
      console.log(`${wish}: ${error.message.split('\n')[0]}`)
    }
  }
  throw new Error(`${wish}: not after ${MOST_ATTEMPTS} attempts`)
}

const isTimeout = (error: unknown): error is Error =>
  error instanceof Error && error.name === 'TimeoutError'

/**
 * Whether the cart has so many lines. Waits for the order button, which shows only once the app has
 * the server's cart.
 */
async function hasLines(shopper: Shopper, count: number) {
  const { cart, orderNow } = buttons(shopper)
  await cart.click()
  // The first one is on the screen. For a moment, another one is there for screen readers.
  const isEmpty = shopper.page.getByText(shopper.texts.cartEmpty).first()
  await orderNow.or(isEmpty).waitFor()
  return (await linesIn(shopper).count()) >= count
}

async function hasOrderedSince(shopper: Shopper, lastOrder: string) {
  await buttons(shopper).ordersTab.click()
  const newest = shopper.page.getByRole('button', { name: /CO\d+-\d+/ }).first()
  return !(await newest.innerText()).includes(lastOrder)
}

async function hasPaid(shopper: Shopper) {
  const nothingToPay = shopper.page.frameLocator('iframe').getByText('Nothing to pay right now')
  const { paymentTab, payByCard } = buttons(shopper)
  await paymentTab.click()
  await nothingToPay.or(payByCard).waitFor()
  return nothingToPay.isVisible()
}

/** Signs in, orders two products and pays for them. */
export async function buyAllTheSame(
  shopper: PersistentShopper,
  customer: Customer,
  lastOrder: string,
) {
  const isSignedIn = () => buttons(shopper).marketTab.isVisible()
  await persist(shopper, 'sign in', isSignedIn, () => signIn(shopper, customer))

  const hasOrdered = () => hasOrderedSince(shopper, lastOrder)
  await persist(shopper, 'order', hasOrdered, async () => {
    const [hasOne, hasTwo] = [1, 2].map((count) => () => hasLines(shopper, count))
    await persist(shopper, 'want meat', hasOne, () => addFromCategory(shopper, 'Meat'))
    await persist(shopper, 'want kale', hasTwo, () => addFromSearch(shopper, 'kale'))
    await goHome(shopper)
    await checkOut(shopper)
    if ((await linesIn(shopper).count()) < 2) {
      if (!(await hearsOfTrouble(shopper))) throw new Error('A product went in silence')
      throw new Setback('a product went, and the app has said so')
    }
    await placeOrder(shopper)
  })

  await persist(
    shopper,
    'pay',
    () => hasPaid(shopper),
    async () => {
      const { paymentTab, payByCard } = buttons(shopper)
      await shopper.step('see what is due', () => paymentTab.click(), payByCard)
      await pay(shopper)
    },
  )
}
