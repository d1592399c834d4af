import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { createBackEnd } from '../../../../backend/server'
import { connectApp } from '../../../../backend/testing'
import * as links from '../../../core/openUrl'
import type { ScreenProps } from '../../../core/routes'
import { recordedCalls } from '../../../platform/recorder'
import { resetGetAllBannerAction, type CampaignBanner } from '../../../state/marketPlace'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en } from '../../../strings/texts'
import { Welcome } from './Welcome'

const navigate = jest.fn()
const navigation = { navigate } as unknown as ScreenProps<'Welcome'>['navigation']
const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}

/** Opens the screen as a guest, with the given banners or those of the back end. */
function openWelcome(banners?: CampaignBanner[]) {
  const { app } = createBackEnd()
  const answer = app.request.bind(app)
  jest
    .spyOn(app, 'request')
    .mockImplementation((address, ...rest) =>
      banners && String(address).includes('GetAllBanner')
        ? Response.json({ is_success: true, data: { campaign_category: banners } })
        : answer(address, ...rest),
    )
  connectApp(app)
  drawWelcome()
}

const drawWelcome = () =>
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <Welcome
          navigation={navigation}
          route={{ key: 'welcome', name: 'Welcome', params: {} as never }}
        />
      </Provider>
    </SafeAreaProvider>,
  )

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {})
  store.dispatch(updateSetting('langId', 'en'))
  store.dispatch(updateStrings('en'))
  navigate.mockClear()
})

it('opens products, categories and the registration for a guest', async () => {
  openWelcome()
  fireEvent.press(await screen.findByText('Green oak lettuce'))
  expect(navigate).toHaveBeenLastCalledWith(
    'ProductDetail',
    expect.objectContaining({ item: expect.objectContaining({ item_name: 'Green oak lettuce' }) }),
  )
  const [event, payload] = recordedCalls('analytics').at(-1)?.args ?? []
  expect([event, JSON.stringify(payload)]).toEqual([
    'select_item',
    expect.stringContaining(en.market_promotion_label),
  ])

  fireEvent.press(await screen.findByText('Seafood'))
  expect(navigate).toHaveBeenLastCalledWith(
    'MarketCategoryListItem',
    expect.objectContaining({
      item: expect.objectContaining({ product_category_name: 'Seafood' }),
    }),
  )
  const register = screen.getByRole('button', { name: en.register })
  await waitFor(() => {
    fireEvent.press(register)
    expect(navigate).toHaveBeenLastCalledWith('SignUp')
  })
})

it('opens each kind of banner in its own way', async () => {
  const openUrl = jest.spyOn(links, 'handleOpenUrl').mockResolvedValue(undefined)
  const banner = (campaign_name: string, banner_type: string, banner_href = '') => ({
    campaign_id: campaign_name,
    campaign_name,
    banner_type,
    banner_href,
  })
  openWelcome([
    banner('Outside', 'External', 'https://partner.example/'),
    banner('Page', 'WebView', 'https://morvella.example/week?no=7'),
    banner('Poster', 'Advertise'),
    banner('Campaign', 'Internal'),
  ])
  const press = async (name: string) =>
    fireEvent.press((await screen.findAllByRole('button', { name }))[0])

  await press('Outside')
  expect(openUrl).toHaveBeenCalledWith('https://partner.example/')
  await press('Poster')
  expect(navigate).not.toHaveBeenCalled()
  await press('Page')
  expect(navigate).toHaveBeenLastCalledWith('WebView', {
    uri: 'https://morvella.example/week?no=7&from=app',
    title: 'Page',
  })
  await press('Campaign')
  expect(navigate).toHaveBeenLastCalledWith(
    'MarketBannerListItem',
    expect.objectContaining({ item: expect.objectContaining({ campaign_id: 'Campaign' }) }),
  )
})

it('opens the results of a search and closes the search', async () => {
  openWelcome()
  fireEvent.press(screen.getByRole('search'))
  const hint = `${en.search}, ${en.skuId}`
  const field = await screen.findByPlaceholderText(hint)
  fireEvent.changeText(field, 'lime')
  fireEvent(field, 'submitEditing', { nativeEvent: { text: 'lime' } })
  expect(navigate).toHaveBeenLastCalledWith('SearchProductResult', { keyword: 'lime' })
  expect(screen.queryByPlaceholderText(hint)).toBeNull()
})

it('lets a guest try again when nothing could be loaded', async () => {
  const { app, world } = createBackEnd()
  connectApp(app)
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  world.disturbances.push({ path: '/baseapi/*', effect: 'cut' })
  store.dispatch({ type: 'MARKETPLACE_SEARCH_NEW_PRODUCT_SUCCESS' })
  store.dispatch({ type: 'MASTERS_GETALLCATEGORIES_SUCCESS' })
  store.dispatch(resetGetAllBannerAction())
  drawWelcome()
  const tryAgain = await screen.findByRole('button', { name: en.tryAgain })
  world.disturbances.length = 0
  fireEvent.press(tryAgain)
  expect(await screen.findByText('Green oak lettuce')).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.tryAgain })).toBeNull()
})

it('shows the product names in the new language when the language changes', async () => {
  openWelcome()
  expect(await screen.findByText('Green oak lettuce')).toBeOnTheScreen()
  act(() => {
    store.dispatch(updateSetting('langId', 'th'))
    store.dispatch(updateStrings('th'))
  })
  expect(await screen.findByText('ผักกาดหอมกรีนโอ๊ค')).toBeOnTheScreen()
})
