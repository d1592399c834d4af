import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import type {
  MarketItem,
  MarketLink,
  MarketPost,
  MarketSection,
} from '../../../../backend/seed/marketPages'
import { createBackEnd } from '../../../../backend/server'
import { AppToastProvider } from '../../../components/Shared/dialogs/Toasts'
import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { NavigationService } from '../../../core/NavigationService'
import { queryClient } from '../../../core/requests'
import type { PageName, ScreenProps } from '../../../core/routes'
import type { onNetworkChange } from '../../../platform/network'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import { setNavigation } from '../../../state/nav'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { signInAs, startApp } from '../../../testing'
import { Market } from './Market'

type NetworkListener = Parameters<typeof onNetworkChange>[0]
const mockNetworkListeners = new Set<NetworkListener>()
jest.mock('../../../platform/network', () => ({
  onNetworkChange(listener: NetworkListener) {
    mockNetworkListeners.add(listener)
    return () => mockNetworkListeners.delete(listener)
  },
}))
const setConnected = (isConnected: boolean) =>
  act(() => mockNetworkListeners.forEach((listener) => listener({ isConnected })))

const backEnd = createBackEnd()
const { world } = backEnd
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const asked = jest.spyOn(backEnd.app, 'request')
const navigation = {
  navigate,
  dispatch: jest.fn(),
} as unknown as ScreenProps<'Market'>['navigation']

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}

const Stack = createNativeStackNavigator()

const openMarket = () =>
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Provider store={store}>
        <QueryClientProvider client={queryClient}>
          <AppToastProvider>
            <NavigationContainer>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name="Market">
                  {() => (
                    <Market
                      navigation={navigation}
                      route={{ key: 'market', name: 'Market', params: {} }}
                    />
                  )}
                </Stack.Screen>
              </Stack.Navigator>
            </NavigationContainer>
          </AppToastProvider>
        </QueryClientProvider>
      </Provider>
    </SafeAreaProvider>,
  )

const products = (...guids: string[]): MarketItem => ({
  type: 'SKU',
  modelName: 'chosen-by-hand',
  products: guids,
})
const post = (name: string, fields: Partial<MarketPost>): MarketPost => ({
  guid: `post-${name}`,
  type: 'POST_MINI',
  name: { th: name, en: name },
  items: [],
  ...fields,
})
const section = (name: string, ...posts: MarketPost[]): MarketSection => ({
  guid: `section-${name}`,
  name: { th: name, en: name },
  posts,
})

beforeEach(async () => {
  startApp(backEnd)
  world.disturbances.length = 0
  await signInAs('restaurant')
  asked.mockClear()
  navigate.mockClear()
})

it('leaves out sections and posts that have nothing to show, and only those', async () => {
  world.marketPages.business = [
    section(
      'Unknown',
      post('Of a later version', { type: 'PRE_SEARCH', items: [products('carrots-bag-1-kg')] }),
    ),
    section(
      'Half full',
      post('One of two', { items: [products('no-such-thing'), products('carrots-bag-1-kg')] }),
      post('Both empty', { items: [products(), products('no-such-thing')] }),
    ),
    section('All empty', post('Sold out', { items: [products()] })),
  ]
  openMarket()
  expect(await screen.findByText('Carrots')).toBeOnTheScreen()
  await waitFor(() => expect(screen.queryByText('All empty')).not.toBeOnTheScreen())
  expect(screen.getByText('Half full')).toBeOnTheScreen()
  expect(screen.getAllByText('One of two')).toHaveLength(1)
  expect(screen.queryByText('Both empty')).toBeNull()
  expect(screen.queryByText('Unknown')).toBeNull()
})

it('shows a mission that arrives late below the sections that are already drawn', async () => {
  world.marketPages.business = ['First', 'Second'].map((name) =>
    section(name, post(name, { items: [products('carrots-bag-1-kg')] })),
  )
  let answer = () => {}
  const patience = new Promise<void>((resolve) => (answer = resolve))
  const send = globalThis.fetch
  globalThis.fetch = async (address, request) => {
    if ((address as Request).url?.includes('programs/missions')) await patience
    return send(address, request)
  }
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  openMarket()
  expect(await screen.findAllByText('Carrots')).toHaveLength(2)
  act(() => jest.advanceTimersByTime(1000))
  answer()
  await screen.findByText('4/5')
  jest.useRealTimers()
  const texts = screen.getAllByText(/^(First|Second|4\/5)$/).map(({ props }) => props.children)
  expect([...new Set(texts)]).toEqual(['First', 'Second', '4/5'])
})

it('does not send the customer record with the request for the page', async () => {
  world.marketPages.business = [
    section('For you', post('Roots', { items: [products('carrots-bag-1-kg')] })),
  ]
  openMarket()
  await screen.findByText('Carrots')
  const addresses = asked.mock.calls.map(([address]) => String(address))
  expect(addresses.filter((address) => address.includes('/content/pages/'))).toEqual([
    expect.stringMatching(/\/api\/content\/pages\/business\?language=en$/),
  ])
  const { token } = store.getState().auths.authModel.data
  const cached = queryClient
    .getQueryCache()
    .getAll()
    .map(({ queryHash }) => queryHash)
  expect(cached.join()).not.toContain(token)
})

it('offers to try again after a failure', async () => {
  world.marketPages.business = [
    section('For you', post('Roots', { items: [products('carrots-bag-1-kg')] })),
  ]
  world.disturbances.push({ path: '/api/content/pages/business', effect: 'fail', times: 1 })
  openMarket()
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: en.tryAgain }))
  expect(await screen.findByText('Carrots')).toBeOnTheScreen()
})

describe('items that could not be loaded', () => {
  const goTo = (routeName: PageName) => act(() => store.dispatch(setNavigation({ routeName })))

  beforeEach(() => {
    const category: MarketItem = { type: 'CATEGORY', categories: ['seafood'] }
    world.marketPages.business = [
      section('Shelves', post('Categories', { type: 'POST_CATEGORY', items: [category] })),
      section('Deals', post('Cheap', { items: [products('carrots-bag-1-kg')] })),
    ]
  })

  it.each([
    [
      'the customer returns to the market',
      () => {
        goTo('Cart')
        goTo('Market')
      },
    ],
    [
      'the connection is back',
      () => {
        setConnected(false)
        setConnected(true)
      },
    ],
    [
      'the customer asks for it',
      () => {
        // Time for the loading sign, which takes the place of the sections.
        world.disturbances.push({ path: '/api/content/pages/*', delayMs: 50 })
        fireEvent.press(screen.getByRole('button', { name: en.tryAgain }))
      },
    ],
  ])('are loaded again when %s', async (_, comeBack) => {
    goTo('Market')
    world.disturbances.push({ path: '/api/content/posts/*', effect: 'fail' })
    openMarket()
    expect(await screen.findByRole('button', { name: en.tryAgain })).toBeOnTheScreen()
    expect(screen.queryByText(/Shelves|Deals/)).toBeNull()
    world.disturbances.length = 0

    comeBack()
    expect(await screen.findByText('Seafood')).toBeOnTheScreen()
    expect(await screen.findByText('Carrots')).toBeOnTheScreen()
    expect(screen.queryByRole('button', { name: en.tryAgain })).toBeNull()
  })

  it('are no reason to try again while another section has something to show', async () => {
    world.disturbances.push({ path: '/api/content/posts/post-Cheap/*', effect: 'fail' })
    openMarket()
    await screen.findByText('Seafood')
    await waitFor(() => expect(screen.queryByText('Deals')).toBeNull())
    expect(screen.queryByRole('button', { name: en.tryAgain })).toBeNull()
  })
})

it('shows an error when the server no longer supports this version of the app', async () => {
  world.oldestServedVersion = '99.0.0'
  openMarket()
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  world.oldestServedVersion = '0.0.0'
})

it('opens the link of a cover', async () => {
  const link = { category: 'fish' }
  const title = { th: 'From the boat', en: 'From the boat' }
  const cover: MarketItem = { type: 'COVER_IMAGE', title, picture: 'seafood', link }
  world.marketPages.business = [
    section('Fish', post('Today', { type: 'POST_SPECIAL', link, items: [cover] })),
  ]
  openMarket()
  const button = await screen.findByRole('button', { name: en.seePostSpecial })
  expect(button).toBeEnabled()
  fireEvent.press(button)
  expect(navigate).toHaveBeenLastCalledWith('ProductCategory', { name: 'Fish', category: 'fish' })
})

it('opens a category and reports it to analytics', async () => {
  const category: MarketItem = { type: 'CATEGORY', categories: ['seafood'] }
  world.marketPages.business = [
    section('Shelves', post('Categories', { type: 'POST_CATEGORY', items: [category] })),
    section(
      'Deals',
      post('Cheap', { link: { category: 'fish' }, items: [products('carrots-bag-1-kg')] }),
    ),
  ]
  openMarket()
  forgetRecordedCalls()
  fireEvent.press(await screen.findByRole('button', { name: 'Seafood' }))
  expect(navigate).toHaveBeenLastCalledWith('ProductCategory', {
    name: 'Seafood',
    category: 'seafood',
  })

  fireEvent.press(await screen.findByText('Carrots'))
  expect(navigate).toHaveBeenLastCalledWith(
    'ProductDetail',
    expect.objectContaining({ item: expect.objectContaining({ name: 'Carrots' }) }),
  )

  fireEvent.press(screen.getByRole('button', { name: `${en.seeAll} Cheap` }))
  expect(navigate).toHaveBeenLastCalledWith('ProductCategory', { name: 'Fish', category: 'fish' })
  expect(recordedCalls('analytics').map(({ args }) => args[0])).toEqual([
    'select_category',
    'select_promotion',
    'select_item',
    'select_post',
    'select_promotion',
  ])
})

const banner = (name: string, link?: MarketLink) => ({
  guid: name,
  name: { th: name, en: name },
  picture: 'seafood',
  link,
})

it('stops the loading sign of a banner whose picture cannot be loaded', async () => {
  const banners: MarketItem = { type: 'BANNER', banners: [banner('Gone')] }
  world.marketPages.business = [
    section('Top', post('Banners', { type: 'POST_BANNER', items: [banners] })),
  ]
  openMarket()
  const [gone] = await screen.findAllByRole('image', { name: 'Gone' })
  expect(within(gone).UNSAFE_queryByType(Shimmer)).not.toBeNull()
  act(() => within(gone).UNSAFE_getByType(RemoteImage).props.onError())
  expect(within(gone).UNSAFE_queryByType(Shimmer)).toBeNull()
})

it('reports each pressed banner, even one that opens nothing', async () => {
  const banners = [banner('Still'), banner('Valden', { post: 'brand-valden' })]
  world.marketPages.business = [
    section('Top', post('Banners', { type: 'POST_BANNER', items: [{ type: 'BANNER', banners }] })),
  ]
  openMarket()
  const [still] = await screen.findAllByRole('image', { name: 'Still' })
  forgetRecordedCalls()
  fireEvent.press(still)
  expect(navigate).not.toHaveBeenCalled()
  fireEvent.press(screen.getAllByRole('button', { name: 'Valden' })[0])
  expect(navigate.mock.calls).toEqual([['PostDetail', { postId: 'brand-valden' }]])
  expect(
    recordedCalls('analytics').map(({ args: [event, values] }) => [
      event,
      Object(values).post_type,
    ]),
  ).toEqual([
    ['select_post', 'POST_BANNER'],
    ['select_post', 'POST_BANNER'],
    ['select_post', 'POST_BRAND'],
    ['select_promotion', 'POST_BANNER'],
  ])
})
