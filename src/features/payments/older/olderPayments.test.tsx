import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'

import { dueSum, endPayment, enterPayment, whyRefused } from '../../../../backend/payments'
import type { createBackEnd } from '../../../../backend/server'
import { sendSlip } from '../../../../backend/testing'
import { CLOUDINARY_URL } from '../../../core/config'
import { formatCurrency } from '../../../core/money'
import { NavigationService } from '../../../core/NavigationService'
import { RealtimeDatabaseService, type PayplusRecord } from '../../../core/realtimeDatabase'
import { getCreditCardsStorage } from '../../../core/session'
import { Alert } from '../../../platform/alert'
import {
  discardLostPhoto,
  hasLostPhoto,
  selectPhoto,
  shrinkPhoto,
  takeContent,
  takeLostPhoto,
} from '../../../platform/files'
import * as photoPermission from '../../../platform/photoPermission'
import * as photos from '../../../platform/photos'
import { store } from '../../../state/store'
import { resetUserAuthAction } from '../../../state/users'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { PaymentCreditCardScreen } from '../cards/PaymentCreditCardScreen'
import { isUnderReview, usePaymentStore } from '../paymentStore'
import { LostSlip } from './LostSlip'
import { PaymentBank } from './PaymentBank'
import { PaymentCredit } from './PaymentCredit'
import { PaymentMethod } from './PaymentMethod'
import { PaymentNow } from './PaymentNow'
import { PaymentQrCode } from './PaymentQrCode'
import { PayPlus } from './PayPlus'

const mockLoads = jest.fn()
jest.mock('../../../platform/webView', () => ({
  WebView: () => {
    jest.requireActual('react').useEffect(() => mockLoads(), [])
    return null
  },
}))
jest.mock('../../../platform/files', () => ({
  selectPhoto: jest.fn(),
  shrinkPhoto: jest.fn(),
  takeContent: jest.fn(),
  hasLostPhoto: jest.fn(),
  takeLostPhoto: jest.fn(),
  discardLostPhoto: jest.fn(),
  discard: jest.fn(),
}))

jest.mock('../../../platform/capture', () => ({ captureDrawing: async () => 'cXI=' }))

let backEnd: ReturnType<typeof createBackEnd>
let navigate: jest.SpyInstance
const customer = () => backEnd.world.customers[0]
const button = (name: string) => screen.findByRole('button', { name })

/** The app's listeners for leaving the app and returning to it. */
let appStates: ((state: AppStateStatus) => void)[]
const comeBack = async () => {
  for (const state of ['background', 'active'] as const)
    await act(async () => appStates.forEach((hear) => hear(state)))
}

/** Replaces the replies to requests whose address contains `path`. */
function intercept(path: string, answer: (send: () => Promise<Response>) => Promise<Response>) {
  const send = globalThis.fetch
  globalThis.fetch = (input, init) => {
    const address = input instanceof Request ? input.url : String(input)
    return address.includes(path) ? answer(() => send(input, init)) : send(input, init)
  }
}
const lost = () => Promise.reject(new TypeError('The connection is lost'))

beforeEach(async () => {
  jest.restoreAllMocks()
  appStates = []
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, hear) => {
    appStates.push(hear)
    return { remove: () => (appStates = appStates.filter((other) => other !== hear)) } as never
  })
  backEnd = startApp()
  jest.spyOn(console, 'error').mockImplementation(() => {})
  navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  await signInAs('restaurant')
  const { user_id } = customer().record
  const order = backEnd.world.orders.find(({ buyerId }) => buyerId === user_id)!
  Object.assign(order, { status: 'ACTIVE', paidAt: undefined, paidType: 'POST_PAID' })
  usePaymentStore.setState({ haveUpdate: false })
})

/** Another device places an order. */
function orderAgain() {
  const { user_id } = customer().record
  const [, another] = backEnd.world.orders.filter(({ buyerId }) => buyerId === user_id)
  Object.assign(another, { status: 'ACTIVE', paidAt: undefined, paidType: 'POST_PAID' })
  return another
}

/** Suspends the customer, and returns a function that reads their record as it was last loaded. */
function suspend() {
  customer().record.suspend_date = '2020-01-01'
  store.dispatch(resetUserAuthAction())
  return () => store.getState().users.userAuthModel?.data
}

describe('K PLUS', () => {
  let tell: (record: PayplusRecord | null) => void
  let acknowledged: jest.SpyInstance
  const theOrder = () => {
    const { user_id } = customer().record
    return backEnd.world.orders.find(({ buyerId }) => buyerId === user_id)!
  }

  beforeEach(() => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
    acknowledged = jest.spyOn(RealtimeDatabaseService, 'ackPayplus').mockImplementation(() => {})
    jest
      .spyOn(RealtimeDatabaseService, 'loadPayplus')
      .mockImplementation((listener) => (tell = (record) => act(() => listener(record))))
  })
  afterEach(() => jest.useRealTimers())

  /** Opens the page and waits until its button can be pressed. */
  async function open(before: PayplusRecord | null = null) {
    const opened = openScreen('PayPlus', PayPlus)
    tell(before)
    await waitFor(() => expect(screen.queryAllByTestId('loading-overlay')).toEqual([]))
    return opened
  }

  it.each([
    ['00', 'check-circle'],
    [0, 'check-circle'],
    ['04', 'alert-circle'],
    [1, 'alert-circle'],
    ['03', 'x-circle'],
    ['', 'x-circle'],
    [undefined, 'x-circle'],
  ])('the code %j shows the icon %s', async (kbank_status_code, icon) => {
    await open()
    tell({ status: 4, kbank_status_code, message: 'From the bank' })
    expect(await screen.findByText('From the bank')).toBeOnTheScreen()
    expect(screen.getByTestId(icon, { includeHiddenElements: true })).toBeTruthy()
  })

  it('removes the countdown and ends the suspension when the order is paid', async () => {
    const refreshed = suspend()
    const createdAt = new Date(backEnd.world.now()).toISOString()
    Object.assign(theOrder(), { paidType: 'PRE_PAID', createdAt })
    await open()
    expect(await screen.findByText(en.pleasePayWithIn)).toBeOnTheScreen()
    const entry = { road: 'payplus', transactionId: 'K', status: 'succeeded' } as const
    enterPayment(backEnd.world, customer(), { ...dueSum(backEnd.world, customer()), ...entry })
    tell({ status: 4, kbank_status_code: '00', message: 'Paid' })
    await waitFor(() => expect(screen.queryByText(en.pleasePayWithIn)).not.toBeOnTheScreen())
    await waitFor(() => expect(refreshed()?.suspend_date).toBeNull())
  })

  it('shows its result also when the rest waits for the review of a slip', async () => {
    sendSlip(backEnd.world, customer())
    const next = orderAgain()
    await open()
    next.paidAt = next.createdAt
    tell({ status: 4, kbank_status_code: '00', message: 'Paid' })
    await waitFor(() => expect(isUnderReview(usePaymentStore.getState().payments.data)).toBe(true))
    expect(screen.getByText('Paid')).toBeOnTheScreen()
  })

  it('acknowledges a result when the customer leaves, and ignores later results', async () => {
    const { unmount } = await open()
    tell({ status: 4, kbank_status_code: '02' })
    expect(await screen.findByText(en.tutorialKB4)).toBeOnTheScreen()
    expect(acknowledged).not.toHaveBeenCalled()
    unmount()
    expect(acknowledged.mock.calls).toEqual([[{ status: 6, kbank_status_code: '02' }]])
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
    tell({ status: 5 })
    expect(navigate).not.toHaveBeenCalled()
  })

  it.each([
    { status: 4, kbank_status_code: '00', message: 'From the bank' },
    { status: 4, kbank_status_code: '03', message: 'From the bank' },
    { status: 5 },
  ])('does not show the result of an earlier payment: %j', async (before) => {
    await open(before)
    expect(acknowledged.mock.calls).toEqual([[{ ...before, status: 6 }]])
    expect(screen.queryByText('From the bank')).toBeNull()
    expect(navigate).not.toHaveBeenCalled()
  })

  it('shows a success that arrived while the app was closed, if nothing else is due', async () => {
    theOrder().paidAt = theOrder().createdAt
    openScreen('PayPlus', PayPlus)
    tell({ status: 4, kbank_status_code: '00', message: 'From the bank' })
    expect(await screen.findByText('From the bank')).toBeOnTheScreen()
  })

  it('loads a new page as soon as another amount is due', async () => {
    await open()
    const before = mockLoads.mock.calls.length
    await comeBack()
    await waitFor(() => expect(screen.queryAllByTestId('loading-overlay')).toEqual([]))
    expect(mockLoads).toHaveBeenCalledTimes(before)
    theOrder().summary.grandTotal += 100
    await comeBack()
    await waitFor(() => expect(mockLoads).toHaveBeenCalledTimes(before + 1))
  })

  it('returns to the payment page when the bank ends the payment', async () => {
    await open()
    tell({ status: 3 })
    expect(navigate).not.toHaveBeenCalled()
    tell({ status: 5 })
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Payment']]))
  })
})

describe('the methods', () => {
  it.each([
    ['2c2p', 306, 'PaymentNow'],
    ['2c2p', 19.99, en.minimunOrderCredit],
    ['omise', 19.99, 'PaymentCreditCard'],
  ])(
    'with the gateway %s, a card for %d baht leads to: %s',
    async (providerName, amount, answer) => {
      const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
      backEnd.world.olderPayments.providerName = providerName
      customer().record.cn_balance = 0
      const [order] = backEnd.world.orders.filter(
        ({ paidAt, status }) => !paidAt && status === 'ACTIVE',
      )
      order.summary.grandTotal = amount
      openScreen('PaymentMethod', PaymentMethod)
      await waitFor(() =>
        expect(usePaymentStore.getState().payments.data?.grand_total).toBe(amount),
      )
      fireEvent.press(await button(new RegExp(en.feeZero) as never))
      await waitFor(() => expect([...navigate.mock.calls, ...alert.mock.calls]).toEqual([[answer]]))
    },
  )

  it('can be loaded again after a failure', async () => {
    const { baseConfig } = backEnd.world
    backEnd.world.baseConfig = {} as never
    openScreen('PaymentMethod', PaymentMethod)
    const tryAgain = await button(en.tryAgain)
    backEnd.world.baseConfig = baseConfig
    fireEvent.press(tryAgain)
    expect(await screen.findByText('Thai QR Code')).toBeOnTheScreen()
  })
})

describe('the QR code', () => {
  const card = /^Thai QR Payment/

  it('opens the payment page when it has been paid', async () => {
    openScreen('PaymentQrCode', PaymentQrCode)
    await screen.findByLabelText(card)
    const paid = await backEnd.app.request(`/control/qr-money/${customer().record.user_id}`, {
      method: 'POST',
    })
    expect(paid.status).toBe(200)
    screen.unmount()
    expect(usePaymentStore.getState().haveUpdate).toBe(true)

    openScreen('PaymentQrCode', PaymentQrCode)
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Payment']]))
    expect(screen.queryByLabelText(card)).toBeNull()
    expect(backEnd.world.payments).toHaveLength(1)
  })

  it.each(['Payments/GetPayments', 'Payments/CreateThaiQrCodePayment'])(
    'can be loaded again after a failure of %s',
    async (path) => {
      let isAway = true
      intercept(path, (send) => (isAway ? lost() : send()))
      openScreen('PaymentQrCode', PaymentQrCode)
      const tryAgain = await button(en.tryAgain)
      expect(navigate).not.toHaveBeenCalled()
      isAway = false
      fireEvent.press(tryAgain)
      expect(await screen.findByLabelText(card)).toBeOnTheScreen()
    },
  )

  it('shows why there is none', async () => {
    const refusal = { is_success: false, data: null, messages: ['The bank is checking a payment'] }
    intercept('CreateThaiQrCodePayment', async () => Response.json(refusal))
    openScreen('PaymentQrCode', PaymentQrCode)
    expect(await screen.findByText(refusal.messages[0])).toBeOnTheScreen()
  })

  it('shows a dash for a missing amount', async () => {
    intercept('CreateThaiQrCodePayment', async (send) => {
      const { data, ...reply } = await (await send()).json()
      return Response.json({ ...reply, data: { ...data, grand_totals: null, company_name: null } })
    })
    openScreen('PaymentQrCode', PaymentQrCode)
    const label = `Thai QR Payment, ${en.sGrandTotal} -`
    expect(await screen.findByLabelText(label)).toBeOnTheScreen()
  })
})

describe('the picture of the QR code', () => {
  const picture = {
    fileName: expect.stringMatching(/^\d{10}\.jpg$/),
    content: 'cXI=',
    album: 'Morvella',
  }

  it.each([
    ['is saved', true, undefined, [[picture]], `${en.saveImage} ${en.success}`],
    ['may not be saved', false, undefined, [], `${en.saveImage} permission denied ${en.error}`],
    [
      'cannot be stored',
      true,
      new Error('No space left'),
      [[picture]],
      `${en.saveImage} No space left`,
    ],
  ])('%s, and the customer reads it', async (_, isAllowed, failure, saved, text) => {
    const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
    jest.spyOn(photoPermission, 'hasPhotoAccess').mockResolvedValue(false)
    jest.spyOn(photoPermission, 'askForPhotoAccess').mockResolvedValue(isAllowed)
    const save = jest.spyOn(photos, 'savePhoto').mockImplementation(async () => {
      if (failure) throw failure
    })
    openScreen('PaymentQrCode', PaymentQrCode)
    fireEvent.press(await button(en.saveImage))
    await waitFor(() => expect(alert.mock.calls).toEqual([[text]]))
    expect(save.mock.calls).toEqual(saved)
  })
})

describe('a transfer slip', () => {
  const photo = { uri: 'file:///slip.jpg', name: 'slip.jpg', type: 'image/jpeg', size: 9 }

  async function choose() {
    jest.mocked(selectPhoto).mockResolvedValue(photo)
    jest.mocked(shrinkPhoto).mockResolvedValue(photo)
    jest.mocked(takeContent).mockResolvedValue('c2xpcA==')
    openScreen('PaymentBank', PaymentBank)
    fireEvent.press(await button(en.uploadHere))
    await button(en.submit)
  }
  async function send() {
    await choose()
    fireEvent.press(await button(en.submit))
  }
  const isSent = () => screen.findByText(en.thankyouSupport)

  it('is sent for all payments that are due; the picture is uploaded without the session', async () => {
    const seen: (string | null)[] = []
    const connected = globalThis.fetch
    globalThis.fetch = (input, init) => {
      const request = new Request(input instanceof Request ? input.clone() : input, init)
      if (request.url === CLOUDINARY_URL) seen.push(request.headers.get('authorization'))
      return connected(input, init)
    }
    await send()
    await isSent()
    expect(seen).toEqual([null])
    expect(backEnd.world.payments).toMatchObject([{ road: 'slip', status: 'pending' }])
  })

  it('is kept if Android closed the app while it was photographed', async () => {
    jest.spyOn(NavigationService, 'whenReady').mockResolvedValue(undefined)
    jest.mocked(hasLostPhoto).mockReturnValueOnce(true)
    render(<LostSlip />)
    await waitFor(() => expect(navigate.mock.calls).toEqual([['PaymentBank']]))

    jest.mocked(takeLostPhoto).mockReturnValueOnce(photo)
    jest.mocked(shrinkPhoto).mockResolvedValue(photo)
    jest.mocked(takeContent).mockResolvedValue('c2xpcA==')
    openScreen('PaymentBank', PaymentBank)
    const discarded = jest.mocked(discardLostPhoto).mockClear()
    fireEvent.press(await button(en.submit))
    expect(discarded).not.toHaveBeenCalled()
    await isSent()
    await waitFor(() => expect(discarded).toHaveBeenCalled())
  })

  it('must be picked again if a full phone has deleted it', async () => {
    const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
    jest.mocked(selectPhoto).mockResolvedValue(photo)
    jest.mocked(shrinkPhoto).mockResolvedValue(photo)
    jest.mocked(takeContent).mockRejectedValueOnce(new Error('There is no such file'))
    openScreen('PaymentBank', PaymentBank)
    fireEvent.press(await button(en.uploadHere))
    fireEvent.press(await button(en.submit))
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error))
    expect(await button(en.uploadHere)).toBeEnabled()
  })

  it('is shown as sent although the reply was lost', async () => {
    intercept('Payments/UploadFileSlip', async (answer) => {
      await answer()
      return lost()
    })
    await send()
    await isSent()
    expect(await screen.findByText(new RegExp(en.uploadCompleteMessage))).toBeOnTheScreen()
  })

  it.each([
    ['the image server does not reply', CLOUDINARY_URL, lost, en.error],
    ['it never arrived', 'Payments/UploadFileSlip', lost, en.error],
    [
      'it was refused',
      'Payments/UploadFileSlip',
      async () => Response.json({ is_success: false, data: null, messages: ['Too late'] }),
      'Too late',
    ],
  ])('shows an error when %s', async (_, path, answer, text) => {
    intercept(path, answer)
    await send()
    expect(await screen.findByText(text)).toBeOnTheScreen()
    expect(screen.queryByText(en.thankyouSupport)).toBeNull()
    expect(await button(en.uploadHere)).toBeEnabled()
  })

  describe('that an iPhone drops because the customer leaves the app', () => {
    let isBehind = false
    const move = (state: 'active' | 'background') => {
      isBehind = state === 'background'
      appStates.forEach((hear) => hear(state))
    }
    const comeBack = () => act(async () => move('active'))

    /** The customer leaves during the first request to `path`. */
    function leaveDuring(path: string, { arrives = false } = {}) {
      const left = jest.fn()
      intercept(path, async (answer) => {
        if (left.mock.calls.length > 0) return isBehind ? lost() : answer()
        move('background')
        if (arrives) await answer()
        left()
        return lost()
      })
      return () => waitFor(() => expect(left).toHaveBeenCalled())
    }

    it.each([
      ['the picture', CLOUDINARY_URL],
      ['the slip', 'Payments/UploadFileSlip'],
    ])('sends %s again at the return', async (_, path) => {
      const hasLeft = leaveDuring(path)
      await send()
      await hasLeft()
      expect(backEnd.world.payments).toEqual([])
      await comeBack()
      await isSent()
      expect(backEnd.world.payments).toHaveLength(1)
    })

    it('sends the slip again if the customer had left before the picture arrived', async () => {
      const dropped = jest.fn(lost)
      intercept(CLOUDINARY_URL, (answer) => (move('background'), answer()))
      intercept('baseapi/Payments', (answer) => (isBehind ? dropped() : answer()))
      await send()
      await waitFor(() => expect(dropped).toHaveBeenCalled())
      await comeBack()
      await isSent()
    })

    it('sends nothing again if only the answer was lost', async () => {
      const hasLeft = leaveDuring('Payments/UploadFileSlip', { arrives: true })
      intercept('Payments/GetPayments', (answer) => (isBehind ? lost() : answer()))
      await send()
      await hasLeft()
      await comeBack()
      await isSent()
      expect(backEnd.world.payments).toHaveLength(1)
    })

    it('sends nothing for another customer', async () => {
      const hasLeft = leaveDuring(CLOUDINARY_URL)
      const recorded = jest.fn()
      await send()
      await hasLeft()
      await signInAs('household')
      intercept('Payments/UploadFileSlip', (answer) => (recorded(), answer()))
      await comeBack()
      await screen.findByText(en.noPayment1)
      expect(recorded).not.toHaveBeenCalled()
    })
  })

  it('that comes after the deadline leaves a way to reach us', async () => {
    await choose()
    for (const order of backEnd.world.orders) {
      if (order.status === 'ACTIVE') order.status = 'CANCELLED'
    }
    fireEvent.press(await button(en.submit))
    await screen.findByText(/The order has been cancelled/)
    await screen.findByText(en.noPayment1)
    expect(screen.getByText(en.askAboutTransfer, { exact: false })).toBeOnTheScreen()
    expect(screen.getByText(/LINE:/)).toBeOnTheScreen()
  })

  it('blocks all other ways to pay until it is refused', async () => {
    const { world } = backEnd
    await send()
    await isSent()
    const refusal = () => whyRefused(world, customer(), dueSum(world, customer()))
    expect(refusal()).toBe('PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS')
    screen.unmount()

    mockLoads.mockClear()
    const others = { PayPlus, PaymentCredit, PaymentMethod, PaymentNow, PaymentQrCode }
    for (const [name, Screen] of Object.entries(others)) {
      openScreen(name as 'PayPlus', Screen as typeof PayPlus)
      await screen.findByText(en.thankyouSupport)
      expect(screen.queryByRole('button')).toBeNull()
      screen.unmount()
    }
    expect(mockLoads).not.toHaveBeenCalled()
    expect(navigate).not.toHaveBeenCalled()

    endPayment(world, world.payments[0], 'failed')
    expect(refusal()).toBeUndefined()
  })

  /** Returns a function that reports the state of the slip as the back office does. */
  function hearReviews() {
    let tell = (_status: number) => {}
    jest.spyOn(RealtimeDatabaseService, 'loadSlip').mockImplementation((hear) => {
      tell = hear
      return () => {}
    })
    return (status: number) => act(() => tell(status))
  }

  it.each(
    Object.entries({
      PayPlus,
      PaymentCredit,
      PaymentCreditCard: PaymentCreditCardScreen,
      PaymentMethod,
      PaymentNow,
      PaymentQrCode,
    }),
  )('that is refused opens %s again while its customer waits there', async (name, Screen) => {
    const tell = hearReviews()
    await send()
    await isSent()
    screen.unmount()
    const opened = jest.fn()
    const navigation = { navigate: opened }
    openScreen(name as 'PayPlus', Screen as typeof PayPlus, { navigation })
    await isSent()
    tell(1)
    endPayment(backEnd.world, backEnd.world.payments[0], 'failed')
    tell(3)
    await waitFor(() => expect(screen.queryByText(en.thankyouSupport)).toBeNull())
    if (name === 'PaymentNow') await waitFor(() => expect(opened).toHaveBeenCalled())
  })

  it('is for what was due when the customer left for the bank, and leaves every way open to pay the rest', async () => {
    const { world } = backEnd
    openScreen('PaymentBank', PaymentBank)
    await button(en.uploadHere)
    const due = dueSum(world, customer())
    for (const state of ['background', 'active'] as const) {
      await act(async () => appStates.forEach((hear) => hear(state)))
      if (state === 'background') orderAgain()
    }
    const both = dueSum(world, customer())
    await screen.findByText(`${formatCurrency(both.amount)} ฿`)
    screen.unmount()
    await send()
    await isSent()
    expect(world.payments).toMatchObject([due])

    const rest = dueSum(world, customer())
    expect(rest.invoices).toHaveLength(1)
    expect(await screen.findByText(`${formatCurrency(rest.amount)} ฿`)).toBeOnTheScreen()
    expect(await button(en.viewReceipt)).toBeOnTheScreen()
    expect(await button(en.uploadHere)).toBeEnabled()
    screen.unmount()

    openScreen('PaymentQrCode', PaymentQrCode)
    await screen.findByLabelText(new RegExp(`^Thai QR Payment.*${formatCurrency(rest.amount)}`))
    expect(screen.getByText(en.reviewBeside)).toBeOnTheScreen()
    screen.unmount()
    mockLoads.mockClear()
    openScreen('PayPlus', PayPlus)
    await waitFor(() => expect(mockLoads).toHaveBeenCalled())
  })

  it.each([
    ['paid', { paidAt: '2026-12-25' }],
    ['cancelled', { status: 'CANCELLED' }],
  ])('is for the rest if one of the orders has been %s meanwhile', async (_, change) => {
    const { world } = backEnd
    const another = orderAgain()
    openScreen('PaymentBank', PaymentBank)
    await button(en.uploadHere)
    await comeBack()
    Object.assign(another, change)
    const rest = dueSum(world, customer())
    screen.unmount()
    await send()
    await isSent()
    expect(world.payments).toMatchObject([rest])
  })

  it('is shown as under review also if the server lists it late, and without its address', async () => {
    let before: object | undefined
    intercept('Payments/GetPayments', async (answer) => {
      const { data, ...reply } = await (await answer()).json()
      const [slip] = backEnd.world.payments
      if (!slip) before = data
      const isListed = slip && Date.now() > Date.parse(slip.createdAt) + 1000
      return Response.json({ ...reply, data: isListed ? { ...data, pending_slip: null } : before })
    })
    await send()
    await isSent()
    expect(screen.queryByRole('button', { name: en.uploadHere })).toBeNull()
  })

  it('that was refused while its customer was away can be sent again at once', async () => {
    const tell = hearReviews()
    const { world } = backEnd
    await send()
    await isSent()
    tell(1)
    endPayment(world, world.payments[0], 'failed')
    await comeBack()
    await screen.findByText(en.slipReviewed)
    tell(3)
    expect(screen.getByText(en.slipReviewed)).toBeOnTheScreen()
    expect(await button(en.uploadHere)).toBeEnabled()
  })

  it.each([
    ['accepted, with another order still due', 'succeeded'],
    ['refused', 'failed'],
  ] as const)('is shown as under review until the server reports it as %s', async (_, end) => {
    const tell = hearReviews()
    const { world } = backEnd
    await send()
    await isSent()
    tell(1)
    orderAgain()
    await comeBack()
    await isSent()

    endPayment(world, world.payments[0], end)
    tell(end === 'succeeded' ? 2 : 3)
    expect(screen.getByText(en.thankyouSupport)).toBeOnTheScreen()
    await button(en.uploadHere)
    expect(screen.queryAllByText(en.slipReviewed)).toHaveLength(end === 'failed' ? 1 : 0)
  })

  it('that is refused is named also while another one is under review', async () => {
    const tell = hearReviews()
    const { world } = backEnd
    await send()
    await isSent()
    orderAgain()
    sendSlip(world, customer())
    await comeBack()
    expect(screen.queryByRole('button', { name: en.uploadHere })).toBeNull()
    tell(1)
    endPayment(world, world.payments[0], 'failed')
    tell(3)
    await screen.findByText(en.slipReviewed, undefined, { timeout: 10_000 })
    expect(screen.getByText(en.reviewBeside)).toBeOnTheScreen()
    tell(1)
    endPayment(world, world.payments[1], 'succeeded')
    tell(2)
    await waitFor(() => expect(screen.queryByText(en.reviewBeside)).toBeNull())
    await screen.findByText(en.slipReviewed, undefined, { timeout: 10_000 })
  })

  it('that is accepted ends the suspension of its customer', async () => {
    const refreshed = suspend()
    const tell = hearReviews()
    await send()
    await isSent()
    tell(1)
    endPayment(backEnd.world, backEnd.world.payments[0], 'succeeded')
    tell(2)
    await waitFor(() => expect(refreshed()?.suspend_date).toBeNull(), { timeout: 10_000 })
  })
})

describe('the older card form', () => {
  const userId = () => customer().record.user_id

  async function fill() {
    await screen.findByLabelText(en.creditCard_number)
    // Phones that remember the card fill in all fields at once, without a render in between.
    act(() => {
      fireEvent.changeText(screen.getByLabelText(en.creditCard_number), '4242 4242 4242 4242')
      fireEvent.changeText(screen.getByLabelText(en.creditCard_expiry), '12/30')
      fireEvent.changeText(screen.getByLabelText(en.creditCard_cvc), '123')
      fireEvent.changeText(screen.getByLabelText(en.creditCard_name), 'Krua Rimklong')
    })
  }

  it('remembers the last four digits if the box is ticked, and otherwise nothing', async () => {
    openScreen('PaymentCredit', PaymentCredit)
    expect(await button(en.continue)).toBeDisabled()
    await fill()
    fireEvent.press(await button(en.continue))
    expect(await screen.findByText(new RegExp(en.creditCard_Create_Success))).toBeOnTheScreen()
    const values = { name: 'Krua Rimklong', expiry: '12/30', number: '**** **** **** 4242' }
    expect(await getCreditCardsStorage(userId())).toEqual([{ is_remember: true, values }])
    screen.unmount()

    openScreen('PaymentCredit', PaymentCredit)
    expect(await screen.findByText('**** **** **** 4242')).toBeOnTheScreen()
    expect(screen.getByLabelText(en.creditCard_number)).toHaveProp('value', '')
    await fill()
    fireEvent.press(screen.getByRole('checkbox'))
    fireEvent.press(await button(en.continue))
    expect(navigate.mock.calls).toEqual([['PaymentNow']])
    expect(await getCreditCardsStorage(userId())).toEqual([])
  })
})
