import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import type { Disturbance } from '../../../backend/disturbances'
import { createBackEnd } from '../../../backend/server'
import { DEFAULT_ADDRESS } from '../../core/config'
import { queryClient } from '../../core/requests'
import { Alert } from '../../platform/alert'
import * as location from '../../platform/location'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { PinLocation } from './PinLocation'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const popTo = jest.fn()

let backEnd: ReturnType<typeof createBackEnd>
const restaurant = () => backEnd.world.customers[0]
const disturb = (...disturbances: Disturbance[]) => backEnd.world.disturbances.push(...disturbances)

const lumphini = { latitude: 13.7378, longitude: 100.5432 }
const silom = { latitude: 13.7265, longitude: 100.533 }
const sea = { latitude: 13.2, longitude: 100.6 }

const button = (name: string) => screen.getByRole('button', { name })

const pass = (delayMs: number) => act(() => new Promise((resolve) => setTimeout(resolve, delayMs)))

const openMapScreen = () => openScreen('PinLocation', PinLocation, { navigation: { popTo } })

/** Confirms the delivery area unchanged, and opens the panel below the map. */
async function openMap() {
  openMapScreen()
  await screen.findByText(en.pleaseSelectDeliveryAddress)
  fireEvent.press(button(en.continueToNextStep))
  fireEvent.press(button(en.pinned_address))
}

function drag(place: typeof sea) {
  const map = screen.getByTestId('location-map')
  fireEvent(map, 'drag')
  const region = { ...place, latitudeDelta: 0.0045, longitudeDelta: 0.0045 }
  fireEvent(map, 'regionChangeComplete', region)
}

async function confirm() {
  fireEvent.press(await screen.findByRole('button', { name: en.continue }))
  fireEvent.press(await screen.findByRole('button', { name: en.confirm }))
}

beforeEach(async () => {
  backEnd = startApp()
  jest.spyOn(location, 'askForLocation').mockResolvedValue(true)
  jest.spyOn(location, 'findPosition').mockResolvedValue(lumphini)
  alert.mockClear()
  popTo.mockClear()
  await signInAs('restaurant')
})

it('saves the pinned place as the customer’s address and opens the checkout', async () => {
  // Without a default address, the first one is used.
  restaurant().addresses[0].is_default = false
  await openMap()
  expect(await screen.findAllByText(/Soi Lumphini/)).not.toHaveLength(0)

  drag(silom)
  expect(await screen.findAllByText(/Soi Si Lom/)).not.toHaveLength(0)
  fireEvent.changeText(screen.getByLabelText(en.driver_can_easily_notice_from), 'Green gate')
  await confirm()
  await waitFor(() => expect(popTo.mock.calls).toEqual([['ConfirmOrder']]))
  expect(restaurant().addresses[0]).toMatchObject({
    shipping_address: expect.stringContaining('Soi Si Lom'),
    delivery_remark: 'Green gate',
    sub_district_id: 100704,
    is_default: true,
    lat: silom.latitude,
    lng: silom.longitude,
  })
})

it.each(['UpdateDeliveryAddress', 'SaveDeliveryAddress'])(
  'keeps everything typed and shows an error when %s fails',
  async (operation) => {
    disturb({ path: `*/${operation}`, effect: 'fail', times: 1 })
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    const note = screen.getByLabelText(en.driver_can_easily_notice_from)
    fireEvent.changeText(note, 'Green gate')
    await confirm()
    await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error, undefined))
    expect(popTo).not.toHaveBeenCalled()
    expect(screen.getByLabelText(en.driver_can_easily_notice_from).props.value).toBe('Green gate')

    await confirm()
    await waitFor(() => expect(popTo).toHaveBeenCalledWith('ConfirmOrder'))
  },
)

it('loads the addresses again with "Try again"', async () => {
  disturb({ path: '*/GetListDeliveryAddress', effect: 'cut', times: 1 })
  openMapScreen()
  fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
  expect(await screen.findByText(en.pleaseSelectDeliveryAddress)).toBeOnTheScreen()
})

it('keeps the typed note when the addresses cannot be loaded again', async () => {
  await openMap()
  await screen.findAllByText(/Soi Lumphini/)
  fireEvent.changeText(screen.getByLabelText(en.driver_can_easily_notice_from), 'Green gate')
  disturb({ path: '*/GetListDeliveryAddress', effect: 'cut', times: 1 })
  // As after a visit to another screen.
  await act(() => queryClient.refetchQueries({ queryKey: ['default-address'] }))
  const tryAgain = await screen.findByRole('button', { name: en.tryAgain })
  // The keyboard and screen readers reach what is covered, too.
  expect(screen.queryByRole('button', { name: en.continue })).toBeNull()
  fireEvent.press(tryAgain)
  await confirm()
  await waitFor(() => expect(popTo).toHaveBeenCalled())
  expect(restaurant().addresses[0].delivery_remark).toBe('Green gate')
})

it('keeps an unchanged note for the driver', async () => {
  const { delivery_remark } = restaurant().addresses[0]
  await openMap()
  await screen.findByLabelText(en.driver_can_easily_notice_from)
  await screen.findAllByText(/Soi Lumphini/)
  drag(silom)
  await screen.findAllByText(/Soi Si Lom/)
  await confirm()
  await waitFor(() => expect(popTo).toHaveBeenCalled())
  expect(restaurant().addresses[0]).toMatchObject({ delivery_remark, lat: silom.latitude })
})

it('requires all three areas', async () => {
  restaurant().addresses[0].district_id = 0
  restaurant().addresses[0].sub_district_id = 0
  openMapScreen()
  fireEvent.press(await screen.findByRole('button', { name: en.continueToNextStep }))
  // Once as the placeholder, and once as the error below the field.
  expect(screen.getAllByText(en.pleaseSelectArea)).toHaveLength(2)
  expect(screen.getAllByText(en.pleaseSelectArea7)).toHaveLength(2)
})

describe('the pinned address', () => {
  it('is the default address when the customer does not share their location', async () => {
    jest.mocked(location.askForLocation).mockResolvedValue(false)
    await openMap()
    expect((await screen.findAllByText(DEFAULT_ADDRESS.en)).length).toBeGreaterThan(0)
  })

  it('is looked up again after a failure, by "Try again" or another drag', async () => {
    disturb({ path: '/maps/*', effect: 'fail', times: 2 })
    await openMap()
    const tryAgain = { name: en.tryAgain }
    await screen.findByRole('button', tryAgain)
    expect(screen.queryByText(DEFAULT_ADDRESS.en)).toBeNull()

    drag(silom)
    fireEvent.press(await screen.findByRole('button', tryAgain))
    await screen.findAllByText(/Soi Si Lom/)
    expect(button(en.continue)).toBeEnabled()
    drag({ latitude: 13.8286, longitude: 100.5598 })
    await screen.findAllByText(/Chatuchak/)
  })

  it('returns from the sea to the last place that has an address', async () => {
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    drag(silom)
    await screen.findAllByText(/Soi Si Lom/)
    // The reply for the sea comes at once, the reply for the former place later.
    disturb({ path: '/maps/*', times: 1 }, { path: '/maps/*', delayMs: 300 })
    drag(sea)
    await waitFor(() => expect(screen.queryAllByText(/Soi Si Lom/).length).toBe(0))
    expect(await screen.findAllByText(/Soi Si Lom/)).not.toHaveLength(0)
    await confirm()
    await waitFor(() => expect(restaurant().addresses[0].lat).toBe(silom.latitude))
  })

  it('is that of the last drag, even if the reply to an earlier one comes later', async () => {
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    disturb({ path: '/maps/*', delayMs: 300, times: 1 })
    drag({ latitude: 13.8286, longitude: 100.5598 })
    drag(silom)
    await screen.findAllByText(/Soi Si Lom/)
    await pass(400)
    expect(screen.queryByText(/Chatuchak/)).toBeNull()
  })

  it('is known before the customer goes on, also while the panel is closed', async () => {
    openMapScreen()
    await screen.findByText(en.pleaseSelectDeliveryAddress)
    fireEvent.press(button(en.continueToNextStep))
    await waitFor(() => expect(button(en.continue)).toBeEnabled())
    disturb({ path: '/maps/*', delayMs: 300, times: 1 })
    fireEvent(screen.getByTestId('location-map'), 'drag')
    expect(button(en.continue)).toBeDisabled()
    drag(silom)
    expect(button(en.continue)).toBeDisabled()
    await waitFor(() => expect(button(en.continue)).toBeEnabled())
    await confirm()
    await waitFor(() => expect(restaurant().addresses[0].lat).toBe(silom.latitude))
  })

  it('does not change when the map moves without a drag', async () => {
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    const region = { ...silom, latitudeDelta: 0.002, longitudeDelta: 0.002 }
    fireEvent(screen.getByTestId('location-map'), 'regionChangeComplete', region)
    await pass(50)
    expect(screen.queryByText(/Soi Si Lom/)).toBeNull()
  })

  it('can be searched: a suggestion keeps its whole text, an empty search changes nothing', async () => {
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    fireEvent.press(screen.getByText(en.search_location_placeholder))
    const field = screen.getByLabelText(en.search_location_placeholder)

    fireEvent.changeText(field, 'nowhere')
    fireEvent(field, 'submitEditing')
    await pass(50)
    expect(field).toBeOnTheScreen()

    fireEvent.changeText(field, 'toei market')
    fireEvent.press(await screen.findByText('Khlong Toei Market'))
    expect((await screen.findAllByText(/^Khlong Toei Market, /)).length).toBeGreaterThan(0)
    await confirm()
    await waitFor(() => expect(restaurant().addresses[0].lat).toBe(13.7206))
  })

  it('is that of a search, even if the device’s location is found later', async () => {
    let findDevice: (place: typeof silom) => void = () => {}
    jest
      .spyOn(location, 'findPosition')
      .mockReturnValueOnce(new Promise((resolve) => (findDevice = resolve)))
    await openMap()
    expect(screen.getByLabelText(en.loading)).toBeOnTheScreen()
    fireEvent.press(screen.getByText(en.search_location_placeholder))
    const field = screen.getByLabelText(en.search_location_placeholder)
    fireEvent.changeText(field, 'toei market')
    fireEvent(field, 'submitEditing')
    await screen.findAllByText(/^Khlong Toei Market, /)
    findDevice(silom)
    await pass(50)
    expect(screen.queryByText(/Soi Si Lom/)).toBeNull()
    expect(button(en.continue)).toBeEnabled()
  })

  it('is that of a search, even if the end of an earlier drag is reported later', async () => {
    await openMap()
    await screen.findAllByText(/Soi Lumphini/)
    const map = screen.getByTestId('location-map')
    fireEvent(map, 'drag')
    fireEvent.press(screen.getByText(en.search_location_placeholder))
    const field = screen.getByLabelText(en.search_location_placeholder)
    fireEvent.changeText(field, 'toei market')
    fireEvent(field, 'submitEditing')
    await screen.findAllByText(/^Khlong Toei Market, /)
    fireEvent(map, 'regionChangeComplete', {
      ...silom,
      latitudeDelta: 0.0045,
      longitudeDelta: 0.0045,
    })
    await pass(50)
    await confirm()
    await waitFor(() => expect(restaurant().addresses[0].lat).toBe(13.7206))
  })
})
