import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { resetAuthAction } from '../../../state/auths'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { Campaign } from './Campaign'
import { CampaignDetails } from './CampaignDetails'
import { FirstDollarCampaign } from './FirstDollarCampaign'

startApp()
const send = globalThis.fetch
let bodies: Record<string, unknown>[]

beforeEach(async () => {
  await signInAs('household')
  bodies = []
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (request.url.endsWith('MarketPlace/Search')) bodies.push(await request.clone().json())
    return send(request)
  }
})

const loadMore = async () => {
  fireEvent.press(await screen.findByRole('button', { name: en.loadMore }))
  await waitFor(() => expect(bodies.at(-1)?.current_page).toBe(2))
}
const chip = (name: string) => screen.getByRole('checkbox', { name })

it('loads the next page of the shown list, even after a refresh, which clears the chosen chip', async () => {
  openScreen('Campaign', Campaign)
  await screen.findByText(`${en.productList} (254)`)
  fireEvent.press(chip('Vegetables'))
  await loadMore()
  expect(bodies.at(-1)).toMatchObject({ campaign_type: 'end_user', category_id: 1, page_size: 50 })

  const { refreshControl } = screen.getByTestId('market-products').props
  await act(async () => refreshControl.props.onRefresh())
  expect(chip('Vegetables')).not.toBeChecked()
  const refreshed = { category_id: 0, is_end_user: true, page_size: 40 }
  expect(bodies.at(-1)).toEqual({ ...refreshed, current_page: 1 })
  await loadMore()
  expect(bodies.at(-1)).toEqual({ ...refreshed, current_page: 2 })
})

it('loads the products in the language of the app', async () => {
  openScreen('Campaign', Campaign)
  await screen.findByText(`${en.productList} (254)`)
  expect(screen.getAllByText('Chinese kale').length).toBeGreaterThan(0)
  await act(async () => void store.dispatch(updateSetting('langId', 'th')))
  expect(await screen.findByRole('checkbox', { name: 'ผัก' })).toBeOnTheScreen()
  await waitFor(() => expect(screen.queryByText('Chinese kale')).toBeNull())
  await act(async () => void store.dispatch(updateSetting('langId', 'en')))
})

it('loads the list of the previous page again when the customer leaves a campaign', async () => {
  const goBack = jest.fn()
  const searchPayload = { category_id: 3, is_end_user: true, current_page: 1, page_size: 40 }
  const params = { item: { campaign_id: 3, campaign_name: 'Fruit' }, searchPayload }
  openScreen('CampaignDetails', CampaignDetails, { params, navigation: { goBack } })
  await screen.findByText(/^Fruit \([1-9]/)
  expect(bodies).toEqual([
    {
      ...{ query: '', is_campaign: true, campaign_name: 'enduser', campaign_id: 3 },
      ...{ page_size: 20, current_page: 1 },
    },
  ])
  fireEvent.press(screen.getAllByRole('button', { name: en.back }).at(-1)!)
  expect(goBack).toHaveBeenCalled()
  await waitFor(() => expect(bodies.at(-1)).toEqual(searchPayload))
})

it('opens the settings, or the sign-in for a guest', async () => {
  const navigate = jest.fn()
  openScreen('FirstDollarCampaign', FirstDollarCampaign, { navigation: { navigate } })
  fireEvent.press(screen.getByRole('button', { name: en.mySetting }))
  act(() => void store.dispatch(resetAuthAction({ reset: true })))
  fireEvent.press(screen.getByRole('button', { name: en.mySetting }))
  expect(navigate.mock.calls).toEqual([['Setting'], ['Login']])
})
