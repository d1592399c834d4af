import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { createBackEnd } from '../../../../backend/server'
import { Alert } from '../../../platform/alert'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { ShippingAddress } from './ShippingAddress'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

async function open(who: 'restaurant' | 'household') {
  backEnd = startApp()
  await signInAs(who)
  alert.mockClear()
  navigate.mockClear()
  openScreen('ShippingAddress', ShippingAddress, { navigation: { navigate } })
}
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text)
const confirm = () => fireEvent.press(screen.getByRole('button', { name: en.confirm }))

it('saves only the recipient when the address is read-only', async () => {
  await open('household')
  const { addresses, record } = backEnd.world.customers[1]
  const before = { ...addresses[0] }
  expect(screen.getByText(record.info?.fulladdress ?? '')).toBeOnTheScreen()
  expect(screen.queryByLabelText(en.houseNumber)).toBeNull()
  confirm()
  expect(await screen.findByText(en.errors.recipientRequired)).toBeOnTheScreen()

  type(en.recipient, 'Nok')
  confirm()
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('ConfirmOrder'))
  expect(addresses[0]).toEqual(before)
})

it('saves the address and the billing address, and leaves only when both are saved', async () => {
  await open('restaurant')
  type(en.recipient, 'Daranee')
  type(en.houseNumber, '88/2')
  fireEvent.press(screen.getByRole('checkbox', { name: en.taxRequestTitle }))
  fireEvent.press(screen.getByRole('radio', { name: en.individual }))
  type(en.individualName, 'D'.repeat(101))
  type(en.individualAddress, 'Soi Lang Suan')
  type(en.individualNo, '1-1017-00203-45')
  confirm()
  expect(await screen.findByText(en.errors.maxLength)).toBeOnTheScreen()
  expect(screen.getByText(en.errors.minLength)).toBeOnTheScreen()

  type(en.individualName, 'Daranee Suandee')
  type(en.individualNo, '1-1017-00203-45-1')
  for (const effect of ['fail', 'cut'] as const) {
    alert.mockClear()
    backEnd.world.disturbances.push({ path: '*/SaveBillingAddress', effect, times: 1 })
    confirm()
    await waitFor(() => expect(alert).toHaveBeenCalledWith('', en.error))
  }
  expect(navigate).not.toHaveBeenCalled()

  await act(async () => confirm())
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('ConfirmOrder'))
  expect(backEnd.world.customers[0].record.tax_info).toEqual({
    name: 'Daranee Suandee',
    address: 'Soi Lang Suan',
    id: '1101700203451',
    type: 'individual',
  })
})

it('keeps the stored position when only the initial search has moved the map', async () => {
  await open('restaurant')
  const { lat, lng } = backEnd.world.customers[0].addresses[0]
  // Wait until the map has found the area.
  await screen.findByText(/10330/)
  type(en.recipient, 'Daranee')
  type(en.houseNumber, '88/2')
  confirm()
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('ConfirmOrder'))
  expect(backEnd.world.customers[0].addresses[0]).toMatchObject({ lat, lng })
})

it('updates with the customer’s record while it is open, except for typed fields', async () => {
  await open('restaurant')
  const { info } = backEnd.world.customers[0].record
  type(en.recipient, 'Daranee')
  type(en.street, 'Sukhumvit Road')
  Object.assign(info!, { areaname: 'บางรัก', remark: 'Green gate', street: 'Convent Road' })
  await act(() => signInAs('restaurant'))
  expect(screen.getByLabelText(en.zoneDistrict).props.value).toBe('บางรัก')
  expect(screen.getByLabelText(en.deliveryRemark).props.value).toBe('Green gate')
  expect(screen.getByLabelText(en.street).props.value).toBe('Sukhumvit Road')
  expect(screen.getByLabelText(en.recipient).props.value).toBe('Daranee')
})

it('opens no screen when the customer has gone back meanwhile', async () => {
  await open('household')
  type(en.recipient, 'Nok')
  backEnd.world.disturbances.push({ path: '*/SaveDeliveryAddress', delayMs: 300 })
  const answers = jest.spyOn(globalThis, 'fetch')
  confirm()
  await waitFor(() => expect(answers).toHaveBeenCalled())
  screen.unmount()
  await act(() => answers.mock.results[0].value)
  await act(() => new Promise((resolve) => setImmediate(resolve)))
  expect(navigate).not.toHaveBeenCalled()
})
