import { connectBackEnd } from '../../backend/testing'
import { authAction } from './auths'
import { ask } from './operation'
import { store } from './store'
import {
  getListDeliveryAddressAction,
  resetGetListDeliveryAddressAction,
  resetRegisterAction,
  updateSettingAction,
  userAuthAction,
  validateEmailAction,
} from './users'

const { world, app } = connectBackEnd()
const [restaurant] = world.customers

beforeAll(async () => {
  jest.spyOn(console, 'info').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  await ask(authAction({ email: restaurant.record.email, password: restaurant.password }))
})

beforeEach(() => {
  world.disturbances.length = 0
})

it('asks the customer to try again when the e-mail cannot be checked', async () => {
  world.disturbances.push({ path: '/baseapi/Users/ValidateEmail', effect: 'fail' })
  const reply = await ask(validateEmailAction({ email: 'new@morvella.example' }))
  expect(reply).toEqual({ is_success: true, data: false, messages: ['กรุุณาลองใหม่อีกครั้ง'] })
})

it('takes the refund balance from the order service, if it answers', async () => {
  restaurant.record.cn_balance = 150
  restaurant.refundBalance = 120
  expect((await ask(userAuthAction()))?.data?.cn_balance).toBe(120)

  world.disturbances.push({ path: '/api/payment/*', effect: 'fail' })
  expect((await ask(userAuthAction()))?.data?.cn_balance).toBe(150)
})

it('tells the customer service about saved settings only', async () => {
  const asked = jest.spyOn(app, 'request')
  const synchronised = () =>
    asked.mock.calls.some(([address]) => String(address).endsWith('device-setting-sync'))
  const update = () =>
    ask(updateSettingAction({ settings: [], is_disable_email: true, pdf_lang: 'th' }))

  world.disturbances.push({ path: '/baseapi/Users/UpdateSetting', times: 1, effect: 'fail' })
  await update()
  await new Promise(setImmediate)
  expect(synchronised()).toBe(false)

  await update()
  await new Promise(setImmediate)
  expect(synchronised()).toBe(true)
})

it('resets a model to what it was at the start, whatever the reset is given', async () => {
  await ask(getListDeliveryAddressAction())
  store.dispatch(resetGetListDeliveryAddressAction({ is_success: true }))
  store.dispatch(resetRegisterAction({ is_success: true }))
  const { getListDeliveryAddressModel, registerModel } = store.getState().users
  expect([getListDeliveryAddressModel, registerModel]).toEqual([undefined, {}])
})
