import { connectBackEnd } from '../../backend/testing'
import { authAction } from './auths'
import { converPointToPromoAction } from './grading'
import { ask } from './operation'
import {
  minusUseingPromo,
  plusUseingPromo,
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

it('closes the confirmation dialog and shows whether the redemption succeeded', async () => {
  jest.spyOn(console, 'info').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  await ask(authAction({ email: record.email, password }))
  record.grading = { ...record.grading, current_point: 250 }
  const redeem = async () => {
    store.dispatch(trigConfirmDiscountModal(true))
    await ask(converPointToPromoAction({ redeem_item_id: 1, redeem_qty: 1 }))
    const { confirmDiscountModal, discountCompleteModal } = store.getState().privilege
    expect(confirmDiscountModal.isVisible).toBe(false)
    expect(discountCompleteModal.isVisible).toBe(true)
    const { isSuccess, title, msg } = discountCompleteModal
    return [isSuccess, title, msg]
  }

  expect(await redeem()).toEqual([true, 'แลกคะแนนสำเร็จ', 'ส่วนลด 50 บาท'])
  expect(await redeem()).toEqual([false, 'คะแนนไม่พอ', ''])

  record.grading = { ...record.grading, current_point: 250 }
  store.dispatch(setConfirmDiscountModalContent(content))
  world.disturbances.push({ path: '/baseapi/Grading/*', effect: 'dropAnswer', times: 1 })
  expect(await redeem()).toEqual([true, '', 'Discount'])
  world.disturbances.push({ path: '/baseapi/Grading/*', effect: 'fail' })
  expect(await redeem()).toEqual([false, 'Error', ''])
})
