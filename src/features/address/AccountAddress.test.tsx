import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import type { Disturbance } from '../../../backend/disturbances'
import { createBackEnd } from '../../../backend/server'
import { Alert } from '../../platform/alert'
import { pressHardwareBack } from '../../platform/hardwareBack'
import { store } from '../../state/store'
import { resetGetListDeliveryAddressAction } from '../../state/users'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { AccountAddress } from './AccountAddress'
import {
  buildAddressText,
  buildGeocodeQuery,
  editedAddress,
  emptyAddress,
} from './deliveryAddresses'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const navigate = jest.fn()

let backEnd: ReturnType<typeof createBackEnd>
const household = () => backEnd.world.customers[1]
const disturb = (...disturbances: Disturbance[]) => backEnd.world.disturbances.push(...disturbances)

const openAddresses = (params = {}) =>
  openScreen('AccountAddress', AccountAddress, { params, navigation: { navigate } })

const button = (name: string) => screen.getByRole('button', { name })
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text)

async function choose(field: string, area: string) {
  fireEvent.press(screen.getByRole('combobox', { name: new RegExp(`^${field}, `) }))
  fireEvent.press(await screen.findByRole('radio', { name: area }))
}

async function fillIn() {
  fireEvent.press(await screen.findByRole('button', { name: en.addNew }))
  await screen.findByLabelText(en.houseNumber)
  type(en.houseNumber, '99')
  type(en.building, 'Green Court')
  type(en.alley, 'Soi 4')
  type(en.street, 'Main Road')
  await choose(en.zoneProvince, 'Bangkok')
  await choose(en.zoneDistrict, 'Chatuchak')
  await choose(en.zoneSubDistrict, 'Chom Phon')
}

beforeEach(async () => {
  backEnd = startApp()
  alert.mockClear()
  navigate.mockClear()
  store.dispatch(resetGetListDeliveryAddressAction())
  await signInAs('household')
})

it('joins an address into one text, and searches the map without the empty parts', () => {
  const areas = {
    province: { label: 'Bangkok', value: 10 },
    district: { label: 'Pathum Wan', value: 1007 },
    subdistrict: { label: 'Lumpini', value: 100704 },
  }
  const address = { ...emptyAddress, ...areas, houseNumber: '99', street: 'Main Road' }
  expect(buildAddressText(address)).toBe('99, , , Main Road::Lumpini,Pathum Wan,Bangkok')
  expect(buildGeocodeQuery(address)).toBe('99, Main Road, Lumpini, Pathum Wan, Bangkok')
  expect(buildAddressText(emptyAddress)).toBe('')
})

it.each([
  // The stored text, the edited house, and the text that is saved.
  ['19::สีลม,บางรัก,กรุงเทพฯ', '19', '19::สีลม,บางรัก,กรุงเทพฯ'],
  ['19::สีลม,บางรัก,กรุงเทพฯ', '21', '21::สีลม,บางรัก,กรุงเทพฯ'],
  // The map writes the areas into the text itself.
  ['19 Convent Road, Silom 10500', '19 Convent Road, Silom 10500', '19 Convent Road, Silom 10500'],
  ['19 Convent Road, Silom 10500', '21', '21::Si Lom,Bang Rak,Bangkok'],
  [null, '21', '21::Si Lom,Bang Rak,Bangkok'],
])('keeps the areas of "%s" when its house becomes "%s"', (text, shippingAddress, saved) => {
  const stored = {
    ...backEnd.world.customers[1].addresses[0],
    province_name: 'Bangkok',
    district_name: 'Bang Rak',
    sub_district_name: 'Si Lom',
    shipping_address: text as string,
  }
  expect(buildAddressText({ ...editedAddress(stored), shippingAddress })).toBe(saved)
})

describe('a new address', () => {
  it('is saved with the position that the map finds', async () => {
    openAddresses()
    await fillIn()
    fireEvent.press(button(en.save))
    expect(await screen.findByText(/Green Court/)).toBeOnTheScreen()
    expect(household().addresses.at(-1)).toMatchObject({
      shipping_address: '99, Green Court, Soi 4, Main Road::Chom Phon,Chatuchak,Bangkok',
      sub_district_id: 103004,
      is_default: false,
      lat: expect.closeTo(13.83, 1),
    })
  })

  it('keeps the form open until every field is correct', async () => {
    openAddresses()
    fireEvent.press(await screen.findByRole('button', { name: en.addNew }))
    await screen.findByLabelText(en.houseNumber)
    type(en.houseNumber, '9'.repeat(31))
    fireEvent.press(button(en.save))
    expect(await screen.findByText(en.errors.houseNumber.maxLength)).toBeOnTheScreen()
    expect(screen.getByText(en.errors.street.required)).toBeOnTheScreen()
    expect(screen.getAllByText(en.pleaseSelectArea2)).toHaveLength(2)
    expect(household().addresses).toHaveLength(2)
  })

  it('is shown in the form again, with everything typed, when the server refuses it', async () => {
    disturb({ path: '*/AddDeliveryAddress', effect: 'fail', times: 1 })
    openAddresses()
    await fillIn()
    fireEvent.press(button(en.save))
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, undefined))
    expect((await screen.findByLabelText(en.building)).props.value).toBe('Green Court')
    expect(await screen.findByText('Chom Phon')).toBeOnTheScreen()

    // Another house must not keep the position that the map found for the first one.
    disturb({ path: '/maps/*', effect: 'fail' })
    type(en.houseNumber, '100')
    fireEvent.press(button(en.save))
    await waitFor(() => expect(household().addresses).toHaveLength(3))
    expect(household().addresses[2]).toMatchObject({ lat: 0, lng: 0 })
  })

  it('is shown in the form again even if the server refuses it without a message', async () => {
    const send = globalThis.fetch
    globalThis.fetch = (input, init) =>
      (input instanceof Request ? input.url : String(input)).endsWith('/AddDeliveryAddress')
        ? Promise.resolve(Response.json({ is_success: false, data: null, messages: null }))
        : send(input, init)
    openAddresses()
    await fillIn()
    fireEvent.press(button(en.save))
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, undefined))
    expect((await screen.findByLabelText(en.building)).props.value).toBe('Green Court')
  })

  it('is not saved for the next customer while the map is slow', async () => {
    disturb({ path: '/maps/*', delayMs: 300 })
    openAddresses()
    await fillIn()
    fireEvent.press(button(en.save))
    screen.unmount()
    await signInAs('restaurant')
    const asked = jest.spyOn(globalThis, 'fetch')
    await act(() => new Promise((resolve) => setTimeout(resolve, 600)))
    expect(asked).not.toHaveBeenCalled()
    expect(backEnd.world.customers[0].addresses).toHaveLength(1)
  })

  it('is saved even if the map never replies', async () => {
    disturb({ path: '/maps/*', effect: 'silent' })
    openAddresses()
    await fillIn()
    jest.useFakeTimers()
    fireEvent.press(button(en.save))
    await act(() => jest.advanceTimersByTimeAsync(9000))
    jest.useRealTimers()
    await waitFor(() => expect(household().addresses).toHaveLength(3))
  })

  it('is saved even if the map fails and the customer has left the screen', async () => {
    disturb({ path: '/maps/*', effect: 'fail' })
    openAddresses()
    await fillIn()
    fireEvent.press(button(en.save))
    screen.unmount()
    await waitFor(() => expect(household().addresses).toHaveLength(3))
    expect(household().addresses[2]).toMatchObject({ lat: 0, lng: 0 })
  })
})

it('loads areas again with "Try again", and finds an area by a part of its name', async () => {
  disturb({ path: '*/GetAvailableProvinces', effect: 'fail' })
  openAddresses()
  fireEvent.press(await screen.findByRole('button', { name: en.addNew }))
  fireEvent.press(await screen.findByRole('combobox', { name: new RegExp(en.zoneProvince) }))
  const tryAgain = await screen.findByRole('button', { name: en.tryAgain })
  backEnd.world.disturbances.length = 0
  fireEvent.press(tryAgain)
  fireEvent.changeText(await screen.findByLabelText(en.searchNormal), 'nontha')
  expect(await screen.findAllByRole('radio')).toHaveLength(1)
  fireEvent.press(screen.getByRole('radio', { name: 'Nonthaburi' }))
  expect(screen.getByRole('combobox', { name: `${en.zoneProvince}, Nonthaburi` })).toBeOnTheScreen()
})

describe('a new address of which neither the answer nor the list came', () => {
  const save = () => fireEvent.press(button(en.save))
  const newTexts = () =>
    household()
      .addresses.slice(2)
      .map(({ shipping_address }) => shipping_address.split('::')[0])

  const seeFormAgain = async (failures: number) => {
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(failures))
    await waitFor(() => expect(screen.getByLabelText(en.building).props.value).toBe('Green Court'))
  }

  /** The outage ends only after the second "Save". */
  async function saveUnheard(effect: 'dropAnswer' | 'cut') {
    openAddresses()
    await fillIn()
    disturb(
      { path: '*/AddDeliveryAddress', effect, times: 1 },
      { path: '*/GetListDeliveryAddress', effect: 'cut', times: 3 },
    )
    save()
    await seeFormAgain(1)
    save()
    await seeFormAgain(2)
  }

  it('is not created a second time', async () => {
    await saveUnheard('dropAnswer')
    save()
    await waitFor(() => expect(screen.queryByLabelText(en.building)).not.toBeOnTheScreen())
    expect(await screen.findByText(/Green Court/)).toBeOnTheScreen()
    expect(newTexts()).toEqual(['99, Green Court, Soi 4, Main Road'])
  })

  it('gets the note that was added meanwhile', async () => {
    await saveUnheard('dropAnswer')
    type(en.deliveryRemark, 'Green gate')
    disturb({ path: '*/UpdateDeliveryAddress', effect: 'fail', times: 1 })
    save()
    await seeFormAgain(3)
    save()
    expect(await screen.findByText(/Green gate/)).toBeOnTheScreen()
    expect(newTexts()).toHaveLength(1)
  })

  it('stays as it is when the customer goes on to another one', async () => {
    await saveUnheard('dropAnswer')
    type(en.houseNumber, '100')
    save()
    expect(await screen.findByText(/^100, Green Court/)).toBeOnTheScreen()
    expect(newTexts()).toHaveLength(2)
  })

  it('is created although another one has the same text', async () => {
    openAddresses()
    await fillIn()
    save()
    await screen.findByText(/Green Court/)
    screen.unmount()
    await saveUnheard('cut')
    save()
    await waitFor(() => expect(screen.getAllByText(/Green Court/)).toHaveLength(2))
    expect(newTexts()).toHaveLength(2)
  })
})

describe('an edited address', () => {
  const openForm = async () => {
    openAddresses()
    fireEvent.press((await screen.findAllByRole('button', { name: en.editAddress }))[0])
    await waitFor(() =>
      expect(screen.getByLabelText(en.shippingAddress).props.value).toBe(
        '19, ศรีสุขคอนโด, ถนนคอนแวนต์',
      ),
    )
  }

  it('keeps everything that was not changed, including its position and its exact text', async () => {
    const before = { ...household().addresses[0] }
    await openForm()
    // A change that the customer undoes counts as no change, even after a failed save.
    disturb({ path: '*/UpdateDeliveryAddress', effect: 'fail', times: 1 })
    type(en.shippingAddress, '21')
    fireEvent.press(button(en.save))
    await waitFor(() => expect(alert).toHaveBeenCalled())
    await waitFor(() => expect(screen.getByLabelText(en.shippingAddress).props.value).toBe('21'))
    type(en.shippingAddress, '19, ศรีสุขคอนโด, ถนนคอนแวนต์')
    type(en.deliveryRemark, 'Ring twice')
    fireEvent.press(button(en.save))
    await waitFor(() =>
      expect(household().addresses[0]).toEqual({ ...before, delivery_remark: 'Ring twice' }),
    )
  })

  it('can be saved again 35 seconds after a server that stays silent', async () => {
    await openForm()
    disturb({ path: '/baseapi/*', effect: 'silent' })
    jest.useFakeTimers()
    type(en.deliveryRemark, 'Ring twice')
    fireEvent.press(button(en.save))
    await act(() => jest.advanceTimersByTimeAsync(34_000))
    expect(screen.getByTestId('loading-overlay')).toBeOnTheScreen()
    await act(() => jest.advanceTimersByTimeAsync(2000))
    jest.useRealTimers()
    expect(alert).toHaveBeenCalledWith(en.error, undefined)
    expect(screen.getByLabelText(en.deliveryRemark).props.value).toBe('Ring twice')
    expect(screen.queryByTestId('loading-overlay')).toBeNull()
  })

  it('gets a new position with another house, and keeps the names of its areas', async () => {
    await openForm()
    type(en.shippingAddress, '21')
    fireEvent.press(button(en.save))
    await waitFor(() =>
      expect(household().addresses[0].shipping_address).toBe('21::สีลม,บางรัก,กรุงเทพมหานคร'),
    )
    expect(household().addresses[0].lat).not.toBe(13.7262)
  })

  it('clears district and sub-district when the province changes', async () => {
    await openForm()
    await screen.findByText('Si Lom')
    disturb({ path: '*/GetAvailableDistricts', delayMs: 300, times: 1 })
    await choose(en.zoneProvince, 'Nonthaburi')
    const district = screen.getByRole('combobox', {
      name: `${en.zoneDistrict}, ${en.pleaseSelectArea}`,
    })
    expect(screen.queryByText('Si Lom')).toBeNull()

    // Districts of the former province that arrive late must not be shown.
    await choose(en.zoneProvince, 'Pathum Thani')
    fireEvent.press(district)
    expect(await screen.findByRole('radio', { name: 'Khlong Luang' })).toBeOnTheScreen()
    await act(() => new Promise((resolve) => setTimeout(resolve, 400)))
    expect(screen.queryByRole('radio', { name: 'Pak Kret' })).toBeNull()
  })

  it('shows the names of its areas even where we don’t deliver', async () => {
    Object.assign(household().addresses[0], { province_id: 50, district_id: 5001 })
    await openForm()
    expect(
      screen.getByRole('combobox', { name: `${en.zoneProvince}, Chiang Mai` }),
    ).toBeOnTheScreen()
  })

  it('is not saved without areas, which older addresses may lack', async () => {
    const noAreas = { province_id: 0, district_id: 0, sub_district_id: 0 }
    Object.assign(household().addresses[0], noAreas, { delivery_remark: null })
    openAddresses()
    await screen.findAllByRole('button', { name: en.editAddress })
    expect(screen.queryByText(new RegExp(en.deliveryRemark))).toBeNull()
    fireEvent.press(screen.getAllByRole('button', { name: en.editAddress })[0])
    await waitFor(() =>
      expect(screen.getByLabelText(en.shippingAddress).props.value).toMatch(/^19/),
    )
    fireEvent.press(button(en.save))
    // Once as the placeholder, and once as the error below the field.
    await waitFor(() => expect(screen.getAllByText(en.pleaseSelectArea2)).toHaveLength(2))
    expect(household().addresses[0].shipping_address).toMatch(/กรุงเทพมหานคร$/)
  })

  it('shows nothing of an unfinished new address while it loads', async () => {
    openAddresses()
    await fillIn()
    fireEvent.press(button('Bottom Sheet backdrop'))
    disturb({ path: '*/GetDeliveryAddressById', effect: 'silent' })
    fireEvent.press(screen.getAllByRole('button', { name: en.editAddress })[0])
    expect(await screen.findByLabelText(en.shippingAddress)).toBeOnTheScreen()
    expect(screen.queryByText('Chatuchak')).toBeNull()
  })

  it('closes the form when it cannot be loaded', async () => {
    disturb({ path: '*/GetDeliveryAddressById', effect: 'fail' })
    openAddresses()
    fireEvent.press((await screen.findAllByRole('button', { name: en.editAddress }))[0])
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, undefined))
    await waitFor(() => expect(screen.queryByLabelText(en.shippingAddress)).not.toBeOnTheScreen())
  })
})

describe('the list', () => {
  it('shows the server’s default address at the top', async () => {
    openAddresses()
    fireEvent.press(await screen.findByRole('button', { name: en.select }))
    await waitFor(() => expect(household().addresses[1].is_default).toBe(true))
    await waitFor(() =>
      expect(screen.getAllByText(/, (Bang Rak|Pathum Wan)$/)[0]).toHaveTextContent(
        'Lumphini, Pathum Wan',
      ),
    )
    household().addresses[0].is_default = true
    household().addresses[1].is_default = false
    fireEvent.press(screen.getByRole('button', { name: en.select }))
    await waitFor(() =>
      expect(screen.getAllByText(/, (Bang Rak|Pathum Wan)$/)[0]).toHaveTextContent(
        'Si Lom, Bang Rak',
      ),
    )
  })

  it('deletes an address after the customer has confirmed it', async () => {
    openAddresses()
    fireEvent.press(await screen.findByRole('button', { name: en.deletemsg }))
    const [title, , buttons = []] = alert.mock.calls[0]
    expect(title).toBe(en.alert.shippingAddress.delete.title)
    expect(household().addresses).toHaveLength(2)
    act(() => buttons[1].onPress?.())
    await waitFor(() => expect(screen.queryByText('Lumphini, Pathum Wan')).not.toBeOnTheScreen())
  })

  it('shows no error when only the reply was lost', async () => {
    const loseAnswer = (operation: string) =>
      disturb({ path: `*/${operation}`, effect: 'dropAnswer', times: 1 })
    openAddresses()
    loseAnswer('AddDeliveryAddress')
    await fillIn()
    fireEvent.press(button(en.save))
    await waitFor(() => expect(screen.getAllByRole('button', { name: en.select })).toHaveLength(2))

    loseAnswer('SetDefaultDeliveryAddress')
    fireEvent.press(screen.getAllByRole('button', { name: en.select })[0])
    await waitFor(() => expect(household().addresses[1].is_default).toBe(true))

    loseAnswer('DeleteDeliveryAddress')
    fireEvent.press(screen.getAllByRole('button', { name: en.deletemsg })[0])
    const [[title, , buttons = []]] = alert.mock.calls
    expect(title).toBe(en.alert.shippingAddress.delete.title)
    act(() => buttons[1].onPress?.())
    await waitFor(() => expect(screen.getAllByRole('button', { name: en.select })).toHaveLength(1))
    expect(alert).toHaveBeenCalledTimes(1)
    expect(household().addresses).toHaveLength(2)
  })

  it('can be loaded again after a failure', async () => {
    disturb({ path: '*/GetListDeliveryAddress', effect: 'cut', times: 1 })
    openAddresses()
    fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
    expect(await screen.findByText('Si Lom, Bang Rak')).toBeOnTheScreen()
  })

  it('drops an address that another phone has deleted, and shows the reason', async () => {
    openAddresses()
    await screen.findByText('Lumphini, Pathum Wan')
    household().addresses.pop()
    fireEvent.press(button(en.select))
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, 'This address does not exist'))
    await waitFor(() => expect(screen.queryByText('Lumphini, Pathum Wan')).not.toBeOnTheScreen())
  })

  it('shows an error when another address could not be selected', async () => {
    disturb({ path: '*/SetDefaultDeliveryAddress', effect: 'fail' })
    openAddresses()
    fireEvent.press(await screen.findByRole('button', { name: en.select }))
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, undefined))
  })

  it('allows no editing or selecting while an order is on its way', async () => {
    const order = backEnd.world.orders.find(({ buyerId }) => buyerId === 102)!
    const end = new Date(Date.now() + 3_600_000).toISOString()
    Object.assign(order, {
      status: 'ACTIVE',
      paidAt: end,
      deliveryStatus: '',
      deliveryTimeSlot: { start: end, end },
    })
    openAddresses()
    expect(await screen.findByText(en.errors.hasActivePo)).toBeOnTheScreen()
    expect(screen.queryByRole('button', { name: en.select })).toBeNull()
    expect(screen.queryByRole('button', { name: en.editAddress })).toBeNull()
    expect(button(en.deletemsg)).toBeOnTheScreen()
  })
})

it('returns to the screen from which the customer came', async () => {
  openAddresses()
  await screen.findByText('Si Lom, Bang Rak')
  fireEvent.press(button(en.back))
  pressHardwareBack()
  expect(navigate.mock.calls).toEqual([['Market'], ['Basket']])
  screen.unmount()

  navigate.mockClear()
  openAddresses({ isFromConfirmOrder: true })
  fireEvent.press(await screen.findByRole('button', { name: en.select }))
  pressHardwareBack()
  expect(navigate).toHaveBeenCalledWith('ConfirmOrder', {
    newAddress: expect.objectContaining({ id: 3 }),
  })
  await waitFor(() => expect(household().addresses[1].is_default).toBe(true))
})
