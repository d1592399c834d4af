import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'

import { ordersOf } from '../../../../backend/orders'
import { createBackEnd } from '../../../../backend/server'
import { queryClient } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { startApp } from '../../../testing'
import { signIn } from '../../registration/signIn'
import { usePaymentStore } from '../paymentStore'
import { OrderHistory } from './OrderHistory'
import { orderTitle } from './orders'

// Read the listener before another test file adds its own.
const [, onAppState] = jest.mocked(AppState.addEventListener).mock.calls[0]
const tellAppState = (state: AppStateStatus) => act(() => onAppState(state))

const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

const customer = () => backEnd.world.customers[0]
const numbers = () => screen.queryAllByText(/^Order: /).map(({ props }) => props.children)

async function openHistory() {
  await signIn({ email: customer().record.email, password: customer().password })
  draw()
}

const container = createNavigationContainerRef<ParamListBase>()
const Stack = createNativeStackNavigator()

/** Renders the order history and a second screen to navigate to. */
function draw() {
  const navigation = { navigate, dispatch: jest.fn() } as unknown
  render(
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer ref={container}>
          <Stack.Navigator>
            <Stack.Screen name="OrderHistory">
              {() => (
                <OrderHistory
                  navigation={navigation as ScreenProps<'OrderHistory'>['navigation']}
                  route={{ key: 'orders', name: 'OrderHistory', params: {} }}
                />
              )}
            </Stack.Screen>
            <Stack.Screen name="Elsewhere">{() => null}</Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>
    </Provider>,
  )
}

function placeOrder(documentNo: string) {
  const [newest] = ordersOf(backEnd.world, customer())
  const createdAt = new Date().toISOString()
  const order = { ...newest, guid: documentNo, createdAt, customerOrder: { documentNo } }
  backEnd.world.orders.push(order)
}

beforeEach(() => {
  backEnd = startApp()
  queryClient.setDefaultOptions({
    queries: { ...queryClient.getDefaultOptions().queries, retryDelay: 0 },
  })
  usePaymentStore.setState({ haveUpdate: false })
  navigate.mockClear()
})

it('asks a guest to sign in', () => {
  draw()
  fireEvent.press(screen.getByRole('button', { name: en.login }))
  expect(navigate).toHaveBeenCalledWith('Login')
})

it('lists the orders, loads more at the end and opens the one that is pressed', async () => {
  ordersOf(backEnd.world, customer()).find(({ status }) => status === 'CANCELLED')!.status = 'VOID'
  await openHistory()
  const orders = ordersOf(backEnd.world, customer())
  const newest = `Order: ${orders[0].customerOrder?.documentNo}`
  const oldest = `Order: PO-${orders.at(-1)?.legacyPOID}`
  expect(await screen.findByText(newest)).toBeOnTheScreen()
  expect(screen.queryByText(oldest)).toBeNull()

  fireEvent(screen.getByText(newest), 'touchMove')
  fireEvent(screen.getByText(newest), 'endReached')
  expect(await screen.findByText(oldest)).toBeOnTheScreen()
  expect(numbers()).toHaveLength(12)
  expect(screen.getAllByText(en.poStatus_Void)).toHaveLength(2)

  fireEvent.press(screen.getAllByText(en.net)[0])
  const item = expect.objectContaining({ guid: orders[0].guid, skus: orders[0].skus })
  expect(navigate).toHaveBeenCalledWith('OrderHistoryItemDetail', { item })
})

it('loads again after an order or a payment', async () => {
  await openHistory()
  await screen.findAllByText(/^Order: /)
  placeOrder('CO-NEW')
  act(() => usePaymentStore.getState().setHaveUpdate(true))
  await waitFor(() => expect(usePaymentStore.getState().haveUpdate).toBe(false))
  expect(screen.getByText('Order: CO-NEW')).toBeOnTheScreen()
})

it.each([
  [
    'the customer returns to the screen',
    () => act(() => container.navigate('Elsewhere')),
    () => act(() => container.goBack()),
  ],
  [
    'the app comes back to the front',
    () => tellAppState('background'),
    () => tellAppState('active'),
  ],
])('updates in the background when %s', async (_, leave, comeBack) => {
  await openHistory()
  const before = (await screen.findAllByText(/^Order: /)).length
  leave()
  placeOrder('CO-NEW')
  comeBack()
  expect(numbers()).toHaveLength(before)
  await waitFor(() => expect(numbers()).toContain('Order: CO-NEW'))

  // After a failure the list stays as it is.
  leave()
  backEnd.world.disturbances.push({ path: '/api/order/orders', effect: 'fail' })
  comeBack()
  await waitFor(() => expect(queryClient.isFetching()).toBe(0))
  expect(numbers()).toContain('Order: CO-NEW')
})

it.each(['fail', 'page'] as const)(
  'shows an error when the list cannot be loaded (%s), and loads it again',
  async (effect) => {
    backEnd.world.disturbances.push({ path: '/api/order/orders', effect })
    await openHistory()
    const refresh = await screen.findByRole('button', { name: en.refresh })
    expect(screen.getByText(en.error)).toBeOnTheScreen()

    backEnd.world.disturbances.length = 0
    fireEvent.press(refresh)
    expect(await screen.findAllByText(/^Order: /)).not.toHaveLength(0)
  },
)

it('offers the market to a customer without orders', async () => {
  backEnd.world.orders.length = 0
  await openHistory()
  fireEvent.press(await screen.findByRole('button', { name: en.navigateToMarket }))
  expect(navigate).toHaveBeenCalledWith('Market')
})

it.each([
  [{ customerOrder: { documentNo: 'CO-1' }, legacyPOID: 1234 }, 'Order: CO-1'],
  [{ customerOrder: {}, legacyPOID: 1234 }, 'Order: PO-1234'],
  [{ customerOrder: { documentNo: null, url: null }, legacyPOID: 1234 }, 'Order: PO-1234'],
  [{ customerOrder: null }, 'Order'],
])('gives %j the title "%s"', (order, title) => {
  expect(orderTitle(order)).toBe(title)
})
