import type { Disturbance } from '../../backend/disturbances'
import { connectBackEnd } from '../../backend/testing'
import { th } from '../strings/texts'
import { authAction, resetAuthAction } from './auths'
import { converPointToPromoAction } from './grading'
import { ask } from './operation'
import {
  minusUseingPromo,
  plusUseingPromo,
  privilegeCompleteDiscountModal,
  setConfirmDiscountModalContent,
  trigConfirmDiscountModal,
} from './privilege'
import { store } from './store'

const { world } = connectBackEnd()
const [{ record, password }] = world.customers

const content = {
  redeemId: 1,
  redeemType: 'promo',
  title: 'Discount',
  currentPoint: 900,
  toUsePoint: 200,
  remainingPoint: 700,
  redeemRemark: '',
}

it('counts the points of the chosen quantity', () => {
  store.dispatch(setConfirmDiscountModalContent(content))
  store.dispatch(plusUseingPromo())
  store.dispatch(plusUseingPromo())
  const chosen = () => store.getState().privilege.confirmDiscountModal
  expect(chosen()).toMatchObject({ usePromoCount: 3, usedPoint: 600, remainingPoint: 300 })
  store.dispatch(minusUseingPromo())
  expect(chosen()).toMatchObject({ usePromoCount: 2, usedPoint: 400, remainingPoint: 500 })
})

/** Chooses the first reward, which costs 180 points, and gives what the customer reads then. */
async function redeem(title = '') {
  store.dispatch(setConfirmDiscountModalContent({ ...content, title }))
  store.dispatch(trigConfirmDiscountModal(true))
  await ask(converPointToPromoAction({ redeem_item_id: 1, redeem_qty: 1 }))
  const { confirmDiscountModal, discountCompleteModal } = store.getState().privilege
  expect(confirmDiscountModal.isVisible).toBe(false)
  const { isVisible, isSuccess, msg } = discountCompleteModal
  return isVisible && [isSuccess, discountCompleteModal.title, msg]
}

const disturb = (path: string, effect: Disturbance['effect'], times?: number) =>
  world.disturbances.push({ path: `/baseapi/${path}`, effect, times })

describe('a redemption', () => {
  beforeEach(async () => {
    jest.spyOn(console, 'info').mockImplementation()
    jest.spyOn(console, 'warn').mockImplementation()
    world.disturbances.length = 0
    store.dispatch(privilegeCompleteDiscountModal(false, true))
    await ask(authAction({ email: record.email, password }))
    record.grading = { ...record.grading, current_point: 450 }
  })

  it('shows how it went, even if the answer was lost', async () => {
    expect(await redeem()).toEqual([true, 'แลกคะแนนสำเร็จ', 'ส่วนลด 50 บาท'])
    disturb('Grading/*', 'dropAnswer', 1)
    expect(await redeem('Discount')).toEqual([true, '', 'Discount'])
    expect(await redeem()).toEqual([false, 'คะแนนไม่พอ', ''])
    disturb('Grading/*', 'fail')
    expect(await redeem()).toEqual([false, 'Error', ''])
    expect(record.grading.current_point).toBe(90)
  })

  it.each([
    ['has spent them', 'dropAnswer', [true, '', 'Discount']],
    ['has not', 'cut', [true, 'แลกคะแนนสำเร็จ', 'ส่วนลด 50 บาท']],
  ] as const)('costs its points once if an unheard try %s', async (_, effect, next) => {
    // The first look at the points is answered, then everything is lost for a while.
    const send = globalThis.fetch
    const outage = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
      const request = new Request(input, init)
      if (request.url.endsWith('ConverPointToPromo')) {
        disturb('Grading/*', effect, 1)
        disturb('Users/UserAuth', 'cut', 2)
      }
      return send(request)
    })
    expect(await redeem('Discount')).toEqual([false, th.connectionFail, ''])
    outage.mockRestore()
    expect(await redeem()).toEqual([false, th.connectionFail, ''])
    expect(await redeem()).toEqual(next)
    expect(record.grading.current_point).toBe(270)
  })

  it('costs its points once if the server takes them only after the failure was told', async () => {
    const send = globalThis.fetch
    let arrive = () => Promise.resolve<unknown>(undefined)
    const slowness = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
      const request = new Request(input, init)
      if (!request.url.endsWith('ConverPointToPromo')) return send(request)
      arrive = () => send(request)
      throw new Error('timeout')
    })
    expect(await redeem('Discount')).toEqual([false, 'Error', ''])
    slowness.mockRestore()
    await arrive()
    expect(await redeem()).toEqual([true, '', 'Discount'])
    expect(record.grading.current_point).toBe(270)
  })

  it('ends without a word when another customer signs in', async () => {
    const other = world.customers[1]
    other.record.grading = { ...record.grading, current_point: 450 }
    const isAsked = new Promise<void>((resolve) => {
      const send = globalThis.fetch
      jest.spyOn(globalThis, 'fetch').mockImplementationOnce((input, init) => {
        resolve()
        return send(input, init)
      })
    })
    const redemption = redeem()
    await isAsked
    const token = world.sessions.open(other)
    const data = { ...other.record, token }
    store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
    expect(await redemption).toBe(false)
    expect(other.record.grading.current_point).toBe(450)
    expect(record.grading.current_point).toBe(450)
  })
})
