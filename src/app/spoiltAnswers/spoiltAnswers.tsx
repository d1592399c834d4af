import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '../../core/NavigationService'
import { RealtimeDatabaseService } from '../../core/realtimeDatabase'
import { queryClient } from '../../core/requests'
import type { RouteName } from '../../core/routes'
import { useTransactionStore } from '../../features/payments/older/webPayment'
import { useCoinFeatureStore } from '../../features/promotions/coins/coins'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { expectTextsInPlace, people, signInAs, startApp } from '../../testing'
import { loadLaterCode } from '../laterCode'
import { screenOf } from '../openedScreens'

const Stack = createNativeStackNavigator()

type Change = (value: unknown) => unknown

/** A copy of the answer: `list` replaces each list in it, and `field` each other value. */
function changed(body: unknown, list: Change, field: Change = (value) => value): unknown {
  if (Array.isArray(body)) return list(body.map((item) => changed(item, list, field)))
  if (typeof body !== 'object' || body === null) return field(body)
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, changed(value, list, field)]),
  )
}

const inPlaceOf = (type: 'string' | 'number', body: unknown, other: unknown) =>
  changed(
    body,
    (list) => list,
    (value) => (typeof value === type ? other : value),
  )

/** A copy of the answer with null for each record in a field, except for `data` itself. */
function withoutRecords(body: unknown, isField = false): unknown {
  if (Array.isArray(body)) return body.map((entry) => withoutRecords(entry))
  if (typeof body !== 'object' || body === null) return body
  if (isField) return null
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, withoutRecords(value, name !== 'data')]),
  )
}

const faults: Record<string, Change> = {
  'null for records': (body) => withoutRecords(body),
  'null for records in lists': (body) =>
    changed(body, (list) => (list as unknown[]).map((entry) => withoutRecords(entry))),
  'null for data': (body) => ({ ...(body as object), data: null }),
  'lists with a null': (body) => changed(body, (list) => [null, ...(list as unknown[])]),
  'null for lists': (body) => changed(body, () => null),
  'records for lists': (body) => changed(body, () => ({})),
  'texts for lists': (body) => changed(body, () => ''),
  'null for texts': (body) => inPlaceOf('string', body, null),
  'null for numbers': (body) => inPlaceOf('number', body, null),
  'numbers for texts': (body) => inPlaceOf('string', body, 7),
  'records for texts': (body) => inPlaceOf('string', body, { text: 'x' }),
  'texts for lists in lists': (body) =>
    changed(body, (list) =>
      (list as unknown[]).map((entry) => (Array.isArray(entry) ? '' : entry)),
    ),
  '0 and 1 for flags': (body) =>
    changed(
      body,
      (list) => list,
      (value) => (typeof value === 'boolean' ? Number(value) : value),
    ),
  'a text': () => 'Bad gateway',
  'only null': () => null,
}

let spoilt: { path: string; fault: Change } | undefined
let underway = 0
let paths = new Set<string>()

/** Replaces `fetch`: collects the path of each JSON answer, and spoils those of `spoilt.path`. */
function spoilAnswers() {
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const { pathname } = new URL(input instanceof Request ? input.url : String(input))
    underway += 1
    try {
      const answer = await send(input, init)
      if (!answer.headers.get('content-type')?.includes('json')) return answer
      paths.add(pathname)
      return spoilt?.path === pathname ? Response.json(spoilt.fault(await answer.json())) : answer
    } finally {
      underway -= 1
    }
  }
}

const turn = () => act(() => new Promise<void>((resolve) => setImmediate(resolve)))

/** Waits until no request is under way and the answers are drawn. */
async function settle() {
  for (let quiet = 0; quiet < 5; quiet += 1) {
    await turn()
    if (underway > 0) quiet = 0
  }
}

const press = async (name: string) => {
  const [button] = screen.queryAllByRole('button', { name, disabled: false })
  if (button) fireEvent.press(button)
  await settle()
}

/** The presses that make a screen send its further requests. */
const steps: Partial<Record<RouteName, () => Promise<void>>> = {
  async Login() {
    fireEvent.changeText(screen.getByLabelText(en.email), people.restaurant.email)
    fireEvent.changeText(screen.getByLabelText(en.password), people.restaurant.password)
    await press(en.login)
  },
  async ConfirmOrder() {
    // Chooses a day and a time, and shows the costs. After a spoilt answer, some may be missing.
    for (const text of [/^\d+$/, /^\d\d:00-\d\d:00$/, en.moreSummaryDetail]) {
      const [target] = spoilt ? screen.queryAllByText(text) : await screen.findAllByText(text)
      if (target) fireEvent.press(target)
      await settle()
    }
  },
  /** Opens the search, which suggests products before anybody types. */
  SearchProductResult: () => press(en.searchNormal),
  /** Shows the invoices that are paid. */
  PaymentCreditCard: () => press(en.paymentDetail),
  async PinLocation() {
    await press(en.continueToNextStep)
    await press(en.pinned_address)
  },
}

/** Called when a screen opens another one, which some do by themselves. */
const dispatch = jest.fn()
NavigationService.setTopLevelNavigator({
  dispatch,
  isReady: () => true,
  canGoBack: () => false,
  getRootState: () => undefined,
})

type Drawn = ReturnType<typeof screen.toJSON> | string

/** The drawn and the spoken texts that contain "undefined", "null" or "NaN". */
function nonsenseIn(drawn: Drawn | string[]): string[] {
  if (typeof drawn === 'string') return /\b(undefined|null|NaN)\b/.test(drawn) ? [drawn] : []
  if (Array.isArray(drawn)) return drawn.flatMap(nonsenseIn)
  if (!drawn) return []
  return [...(drawn.children ?? []), String(drawn.props.accessibilityLabel ?? '')].flatMap(
    nonsenseIn,
  )
}

/** True when the screen has stopped loading and has a button, or has opened another screen. */
const hasWayOn = () =>
  waitFor(() => {
    if (dispatch.mock.calls.length > 0) return
    // An `iframe` never loads its page in tests, so ignore the loading signs around it.
    const isPage = screen.UNSAFE_queryAllByType('iframe' as never).length > 0
    const loaders = screen.queryAllByTestId(/^(content-loading|loading-overlay)$/)
    expect(isPage ? [] : loaders).toEqual([])
    expect(screen.queryAllByRole(/^(button|link|tab|checkbox)$/, { disabled: false })).not.toEqual(
      [],
    )
  }).then(
    () => true,
    () => false,
  )

async function open(name: Parameters<typeof screenOf>[0], params?: object) {
  queryClient.clear()
  forgetRecordedCalls()
  // Mocks remember their calls, and with them every screen that was drawn: free that memory.
  jest.clearAllMocks()
  useTransactionStore.getState().setTransaction({ id: 'web-1' })
  const { unmount } = render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name={name} getComponent={screenOf(name)} initialParams={params} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  await settle()
  await steps[name]?.()
  // Wait before the checks below: until now, the screen may have shown only a loading sign.
  const isOn = await hasWayOn()
  const crashes = recordedCalls('crashReporting')
    .filter(({ call }) => call === 'captureException')
    .map(({ args }) => String(args[0]))
  expectTextsInPlace(screen.toJSON())
  const nonsense = nonsenseIn(screen.toJSON())
  const isBlank = dispatch.mock.calls.length === 0 && screen.queryAllByText(/./).length === 0
  const seen = { crashes, nonsense, isBlank, hasWayOn: isOn }
  unmount()
  return seen
}

type ScreenName = Parameters<typeof screenOf>[0]

/**
 * Tests that each screen can be drawn and used while one of its answers is spoilt, in every way and
 * for every answer in turn. Several test files share the screens, so that they run side by side.
 */
export function testWithSpoiltAnswers(screens: [name: ScreenName, params: object][]) {
  beforeAll(loadLaterCode, 120_000)

  beforeEach(() => {
    jest.spyOn(Image, 'getSize').mockImplementation((_address, succeed) => succeed?.(300, 200))
    jest
      .spyOn(RealtimeDatabaseService, 'load2c2pPayment')
      .mockImplementation((_id, tell) => tell('SUCCEEDED'))
    jest
      .spyOn(RealtimeDatabaseService, 'loadPayplus')
      .mockImplementation((tell) => tell({ status: 4, kbank_status_code: '00', message: 'Paid' }))
  })

  it.each(screens)(
    '%s %j can be drawn, whatever its answers hold',
    async (name, given) => {
      const { world } = startApp()
      const item = world.orders.find(({ buyerId, paidAt }) => buyerId === 101 && paidAt)
      const params = name === 'OrderHistoryItemDetail' ? { item } : given
      world.carts.set(world.customers[0].record.user_id, [
        { guid: 'carrots-bag-1-kg', quantity: 2 },
      ])
      // The market draws a section only when the customer gets near it, so put all posts into one.
      const posts = world.marketPages.business.flatMap((section) => section.posts)
      world.marketPages.business = [{ guid: 'everything', posts }]
      jest.spyOn(console, 'error').mockImplementation(() => {})
      await signInAs('restaurant')
      useCoinFeatureStore.setState({ isFeatureEnable: true })
      spoilAnswers()
      spoilt = undefined
      paths = new Set()
      await open(name, params)
      expect(paths.size).toBeGreaterThan(0)
      for (const path of [...paths]) {
        for (const [kind, fault] of Object.entries(faults)) {
          spoilt = { path, fault }
          const seen = await open(name, params)
          expect({ path, kind, ...seen }).toEqual({
            path,
            kind,
            crashes: [],
            nonsense: [],
            isBlank: false,
            hasWayOn: true,
          })
        }
      }
    },
    600_000,
  )
}
