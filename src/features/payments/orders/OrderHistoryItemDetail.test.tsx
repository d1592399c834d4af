import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { ordersOf, type Order } from '../../../../backend/orders'
import { createBackEnd } from '../../../../backend/server'
import { queryClient } from '../../../core/requests'
import { Alert } from '../../../platform/alert'
import { pressHardwareBack } from '../../../platform/hardwareBack'
import * as links from '../../../platform/links'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { OrderHistoryItemDetail } from './OrderHistoryItemDetail'
import type { OrderHistoryRecord } from './orders'

const navigate = jest.fn()
const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue()
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
let backEnd: ReturnType<typeof createBackEnd>

const ownOrders = () => ordersOf(backEnd.world, backEnd.world.customers[0])
const newestOrder = () => ownOrders()[0]
/** An order that was delivered without one of its products. */
const shortOrder = () => ownOrders().find(({ missing }) => Object.keys(missing).length > 0)!

const recordOf = ({ customerOrder, ...order }: Order, fields: object = {}): OrderHistoryRecord => ({
  ...order,
  customerOrder: customerOrder && { ...customerOrder, url: 'https://documents.test/co' },
  ...fields,
})

async function openOrder(item?: OrderHistoryRecord) {
  await signInAs('restaurant')
  openScreen('OrderHistoryItemDetail', OrderHistoryItemDetail, {
    params: { item },
    navigation: { navigate },
  })
}

const cards = [
  en.checkingOrderStatus,
  en.paymentSuccessful,
  en.waitingForPayment,
  en.cancelledOrder,
]
const shownCards = () => cards.filter((text) => screen.queryByText(text))
const documents = () =>
  [en.coDocument, 'Purchase order', 'Invoice', 'Receipt', 'Credit note'].filter((name) =>
    screen.queryByRole('button', { name }),
  )

beforeEach(() => {
  backEnd = startApp()
  navigate.mockClear()
})

describe('the status card', () => {
  const withoutNumber = { legacyPOID: undefined }
  it.each<[string, { order?: object; isUnpaid?: boolean; fails?: boolean }, string[]]>([
    ['an order with invoice and receipt', {}, [en.paymentSuccessful]],
    ['an unpaid order', { isUnpaid: true }, [en.waitingForPayment]],
    ['an order without a number', { order: withoutNumber }, [en.waitingForPayment]],
    ['an order whose documents could not be loaded', { fails: true }, []],
    ['a cancelled order', { order: { status: 'CANCELLED' } }, [en.cancelledOrder]],
    ['a void order', { order: { status: 'VOID' } }, [en.cancelledOrder]],
    [
      'a cancelled order whose papers did not come',
      { order: { status: 'CANCELLED' }, fails: true },
      [en.cancelledOrder],
    ],
    ['an order on hold', { order: { status: 'ONHOLD' } }, []],
    ['an order on hold without a number', { order: { status: 'ONHOLD', ...withoutNumber } }, []],
  ])('of %s', async (_, { order, isUnpaid, fails }, shown) => {
    if (isUnpaid) Object.assign(newestOrder(), { paidAt: undefined, paidType: 'POST_PAID' })
    if (fails) backEnd.world.disturbances.push({ path: '/baseapi/Pos/*', effect: 'cut' })
    await openOrder(recordOf(newestOrder(), order))
    await waitFor(() => expect(shownCards()).toEqual(shown))
  })

  it('changes when the order history learns that the order was cancelled', async () => {
    const order = recordOf(Object.assign(newestOrder(), { paidAt: undefined }))
    await openOrder(order)
    await waitFor(() => expect(shownCards()).toEqual([en.waitingForPayment]))
    const records = [{ ...order, status: 'CANCELLED' }]
    act(() => {
      queryClient.setQueryData(['order-history', 'en'], { pages: [{ records }], pageParams: [1] })
    })
    await waitFor(() => expect(shownCards()).toEqual([en.cancelledOrder]))
  })

  it('shows a check until the documents are loaded, and then opens the payment', async () => {
    const order = Object.assign(newestOrder(), { paidAt: undefined, paidType: 'POST_PAID' })
    backEnd.world.disturbances.push({ path: '/baseapi/Pos/*', delayMs: 100 })
    await openOrder(recordOf(order))
    expect(shownCards()).toEqual([en.checkingOrderStatus])
    fireEvent.press(await screen.findByRole('button', { name: en.waitingForPayment }))
    expect(navigate).toHaveBeenCalledWith('Payment')
  })
})

it('shows the delivery times, the missing products and the refund button', async () => {
  const order = shortOrder()
  const slot = { start: '2026-01-31T18:00:00Z', end: '2026-01-31T20:00:00Z' }
  await openOrder(recordOf(order, { createdAt: '2026-01-30T16:59:00Z', deliveryTimeSlot: slot }))
  expect(await screen.findByText(en.missingItemsTitle)).toBeOnTheScreen()
  expect(screen.getByText(`${en.orderDate} 30-01-2026`)).toBeOnTheScreen()
  expect(screen.getByText(`${en.scheduledDate} 01-02-2026`)).toBeOnTheScreen()
  expect(screen.getByText(`${en.receiveTime} 01:00 - 03:00`)).toBeOnTheScreen()

  const [{ nameLanguage }] = order.skus
  expect(screen.getAllByText(`1. ${nameLanguage.en}`)).toHaveLength(2)
  fireEvent.press(screen.getByText(en.refund))
  expect(navigate).toHaveBeenCalledWith('CreditNote')

  expect(pressHardwareBack()).toBe(true)
  expect(navigate).toHaveBeenLastCalledWith('OrderHistory')
})

it('offers no refund to a customer who pays on credit', async () => {
  backEnd.world.customers[0].record.credit_term = 30
  await openOrder(recordOf(shortOrder()))
  expect(await screen.findByText(en.missingItemsTitle)).toBeOnTheScreen()
  expect(screen.queryByText(en.refund)).toBeNull()
})

describe('the documents', () => {
  it('show the customer order in place of the purchase order, and open outside the app', async () => {
    await openOrder(recordOf(newestOrder()))
    await waitFor(() => expect(documents()).toEqual([en.coDocument, 'Invoice', 'Receipt']))

    fireEvent.press(screen.getByRole('button', { name: 'Receipt' }))
    expect(openUrl).toHaveBeenCalledWith(expect.stringMatching(/\/en\/documents\/\w+\/receipt$/))

    openUrl.mockRejectedValueOnce(new Error('No app for it'))
    fireEvent.press(screen.getByRole('button', { name: en.coDocument }))
    await waitFor(() =>
      expect(alert).toHaveBeenCalledWith(
        'Something wrong',
        "Don't know how to open URI + https://documents.test/co",
        [{ text: 'OK' }],
        { cancelable: false },
      ),
    )
  })

  it.each([
    ['an older order', { customerOrder: null }, ['Purchase order', 'Invoice', 'Receipt']],
    [
      'an order whose document is not written yet',
      { customerOrder: { documentNo: null, url: null } },
      ['Purchase order', 'Invoice', 'Receipt'],
    ],
    ['an order without a number', { legacyPOID: undefined }, [en.coDocument]],
    ['neither', { customerOrder: null, legacyPOID: undefined }, []],
  ])('of %s', async (_, fields, names) => {
    await openOrder(recordOf(newestOrder(), fields))
    await waitFor(() => expect(documents()).toEqual(names))
  })
})

it('shows products with missing fields', async () => {
  const order = recordOf(newestOrder())
  const named = { nameLanguage: { en: null }, sellingUnitNameLanguage: { en: null } }
  const skus = [{ quantity: 2, price: null, nameLanguage: null }, named] as never
  await openOrder({ ...order, skus })
  expect(await screen.findByText('1. ')).toBeOnTheScreen()
  expect(screen.getByText('2. ')).toBeOnTheScreen()
  expect(screen.queryByText(/null|undefined/)).toBeNull()
})

it('opens without an order, as a link does', async () => {
  await openOrder()
  expect(screen.getByText('Order')).toBeOnTheScreen()
})
