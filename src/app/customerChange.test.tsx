import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { QueryClientProvider } from '@tanstack/react-query'
import { act, render, screen } from '@testing-library/react-native'
import * as fc from 'fast-check'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { AppToastProvider } from '../components/Shared/dialogs/Toasts'
import { NavigationService } from '../core/NavigationService'
import { queryClient } from '../core/requests'
import type { RouteName } from '../core/routes'
import { setCreditCardsStorage } from '../core/session'
import { reportSignIn } from '../engagement/session'
import { CartSyncWatcher } from '../features/cart/CartSyncWatcher'
import { useCoinFeatureStore } from '../features/promotions/coins/coins'
import { resetAuthAction } from '../state/auths'
import { store } from '../state/store'
import { startApp } from '../testing'
import { AppNavigator } from './AppNavigator'

// Runs the whole app with a server that marks every text with the id of the customer who asked. The
// test holds back each reply and decides when it arrives, or that it is lost.

const backEnd = startApp()
const people = backEnd.world.customers.slice(0, 2)
const markOf = (userId: unknown) => `<for ${String(userId)}>`

const customersByToken = new Map<string, number>()
/** Requests sent as one customer that ask for data of another. */
const strayRequests: string[] = []
const waiting: ((isLost: boolean) => void)[] = []
const connected = globalThis.fetch

const markedKeys =
  /^(th|en|shop_name|area_name|shipping_address|restaurantShippingAddress|documentNo|code|title|bank|company_name|webPaymentUrl)$/

async function markedReply(reply: Response, mark: string) {
  if (!reply.headers.get('content-type')?.includes('json')) return reply
  const text = JSON.stringify(await reply.json(), (key, value: unknown) =>
    typeof value === 'string' && markedKeys.test(key) ? `${value} ${mark}` : value,
  )
  return new Response(text, {
    status: reply.status,
    headers: { 'content-type': 'application/json' },
  })
}

/** The id of another customer, or of one of their orders. */
const isOfAnother = (value: string, userId: number) =>
  people.some(({ record }) => record.user_id !== userId && value === String(record.user_id)) ||
  backEnd.world.orders.some(
    ({ buyerId, guid, legacyPOID }) =>
      buyerId !== userId && [guid, String(legacyPOID)].includes(value),
  )

type Drawn = ReturnType<typeof screen.toJSON> | string

/** All texts that can be seen or heard, and the addresses of embedded pages. */
function textsOf(drawn: Drawn): string {
  if (drawn === null || typeof drawn === 'string') return drawn ?? ''
  if (Array.isArray(drawn)) return drawn.map(textsOf).join('|')
  const { accessibilityLabel = '', value = '', src = '' } = drawn.props
  return [accessibilityLabel, value, decodeURI(src), ...(drawn.children ?? []).map(textsOf)].join(
    '|',
  )
}

const passTime = () =>
  act(async () => {
    for (let turn = 0; turn < 8; turn += 1) await new Promise(setImmediate)
  })

function signInAs(person: (typeof people)[number]) {
  const token = backEnd.world.sessions.open(person)
  const userId = person.record.user_id
  customersByToken.set(`Bearer ${token}`, userId)
  const data = { ...person.record, token, shop_name: markOf(userId) }
  reportSignIn(data, 'accountSwitch')
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
}

const routes = [
  'Market',
  'AccountAddress',
  'Basket',
  'Cart',
  'Coin',
  'ConfirmOrder',
  'OrderHistory',
  'OrderHistoryItemDetail',
  'PaymentCreditCard',
  'PaymentMethod',
  'PaymentBank',
  'PaymentCredit',
  'PaymentQrCode',
  'PaymentNow',
  'PostDetail',
  'PromoCode',
  'PromoCodeWallet',
  'Setting',
  'AccountVerification',
] as const satisfies RouteName[]

function paramsOf(route: RouteName, userId: number) {
  if (route === 'PostDetail') return { postId: 'promotion-pork-weeks' }
  if (route !== 'OrderHistoryItemDetail') return undefined
  const order = backEnd.world.orders.find(({ buyerId, paidAt }) => buyerId === userId && paidAt)
  return { item: { ...order, customerOrder: { documentNo: markOf(userId) } } }
}

type Step =
  | { does: 'open'; route: (typeof routes)[number] }
  | { does: 'change' }
  | { does: 'answer'; count: number; isLost: boolean }

const steps = fc.array(
  fc.oneof(
    fc.record({ does: fc.constant('open' as const), route: fc.constantFrom(...routes) }),
    fc.record({ does: fc.constant('change' as const) }),
    fc.record({
      does: fc.constant('answer' as const),
      count: fc.integer({ min: 1, max: 20 }),
      isLost: fc.boolean(),
    }),
  ),
  { minLength: 6, maxLength: 12 },
)

beforeEach(() => {
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    const userId = customersByToken.get(request.headers.get('authorization') ?? '')
    const reply = await connected(request)
    if (!userId) return reply
    const { pathname, search } = new URL(request.url)
    const values = [...pathname.split('/'), ...new URLSearchParams(search).values()]
    if (values.some((value) => isOfAnother(value, userId))) strayRequests.push(request.url)
    const marked = await markedReply(reply, markOf(userId))
    const isLost = await new Promise<boolean>((resolve) => waiting.push(resolve))
    if (isLost) throw new TypeError('The connection is lost')
    return marked
  }
})

afterEach(() => {
  globalThis.fetch = connected
  for (const end of waiting.splice(0)) end(true)
})

it('never shows one customer the data of another, whenever they change and replies arrive', async () => {
  const container = createNavigationContainerRef<ParamListBase>()
  let [person, other] = people
  const shown = new Set<string>()
  for (const { record } of people) {
    const { user_id: userId } = record
    backEnd.world.carts.set(userId, [{ guid: 'carrots-bag-1-kg', quantity: 2 }])
    const order = backEnd.world.orders.find(({ buyerId }) => buyerId === userId)
    Object.assign(order!, { status: 'ACTIVE', paidAt: undefined, paidType: 'POST_PAID' })
    const values = { name: markOf(userId), expiry: '12/30', number: '4242 4242 4242 4242' }
    setCreditCardsStorage(userId, [{ is_remember: true, values }])
  }

  function look() {
    const texts = textsOf(screen.toJSON())
    expect(texts).not.toContain(markOf(other.record.user_id))
    expect(strayRequests).toEqual([])
    const route = container.getCurrentRoute()?.name
    if (route && texts.includes(markOf(person.record.user_id))) shown.add(route)
    if (texts.includes(`Invoice ${markOf(person.record.user_id)}`)) shown.add('documents')
  }
  async function answer(count: number, isLost = false) {
    for (const end of waiting.splice(0, count)) end(isLost)
    await passTime()
    look()
  }
  async function take(step: Step) {
    if (step.does === 'answer') return answer(step.count, step.isLost)
    if (step.does === 'open') {
      act(() =>
        NavigationService.navigateByName(step.route, paramsOf(step.route, person.record.user_id)),
      )
    } else {
      ;[person, other] = [other, person]
      act(() => signInAs(person))
      look()
    }
    await passTime()
    look()
  }

  signInAs(person)
  useCoinFeatureStore.setState({ isFeatureEnable: true })
  render(
    <SafeAreaProvider
      initialMetrics={{
        frame: { x: 0, y: 0, width: 390, height: 844 },
        insets: { top: 0, left: 0, right: 0, bottom: 0 },
      }}
    >
      <Provider store={store}>
        <QueryClientProvider client={queryClient}>
          <CartSyncWatcher />
          <AppToastProvider>
            <NavigationContainer
              ref={container}
              onReady={() => NavigationService.setTopLevelNavigator(container)}
            >
              <AppNavigator signedIn />
            </NavigationContainer>
          </AppToastProvider>
        </QueryClientProvider>
      </Provider>
    </SafeAreaProvider>,
  )
  await passTime()

  // First opens each screen with all its replies, and changes the customer while it is open. The
  // random steps continue from there.
  for (const route of routes) {
    await take({ does: 'open', route })
    for (let round = 0; round < 6; round += 1) await answer(Infinity)
    await take({ does: 'change' })
  }
  // A payment also opens the page of the payment gateway.
  const expected = [...routes, 'PaymentDebitCredit', 'documents']
  expect([...shown]).toEqual(expect.arrayContaining(expected))

  await fc.assert(
    fc.asyncProperty(steps, async (chosen) => {
      for (const step of chosen) await take(step)
    }),
    { seed: 16, numRuns: 6, endOnFailure: true },
  )
}, 600_000)
