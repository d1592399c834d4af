import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { RouteName } from '../../../core/routes'
import { resetAuthAction, type SignInReply } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import {
  MarketBannerListItem,
  MarketBrandListItem,
  MarketCategoryListItem,
  MarketProductListItem,
  MarketSearchProductListItem,
} from './marketLists'
import { MarketSectionListItem } from './MarketSectionListItem'

const lists = {
  MarketBannerListItem,
  MarketBrandListItem,
  MarketCategoryListItem,
  MarketProductListItem,
  MarketSearchProductListItem,
}

const backEnd = startApp()
const { disturbances } = backEnd.world
const send = globalThis.fetch
let bodies: Record<string, unknown>[] = []

beforeEach(() => {
  bodies = []
  disturbances.length = 0
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (/MarketPlace\/Search/.test(request.url)) bodies.push(await request.clone().json())
    return send(request)
  }
  store.dispatch(
    resetAuthAction({ is_success: false, data: {}, messages: [] } as never as SignInReply),
  )
})

const category = [
  { product_category_id: 1, product_category_name: 'Vegetables', count: 2 },
  { product_category_id: 3, product_category_name: 'Meat', count: 1 },
  { product_category_id: 7, product_category_name: 'Drinks', count: 0 },
]
const shelf = { query: '', sub_category_id: 0, sub_level_categry_id: 0 }
const campaign = { query: '', is_campaign: true, page_size: 50, category_id: 0 }

it.each([
  [
    'MarketBannerListItem',
    { item: { campaign_id: '1', campaign_type: 'campaign' } },
    { ...campaign, campaign_id: '1', campaign_type: 'campaign' },
  ],
  [
    'MarketBrandListItem',
    { item: { campaign_id: 11 } },
    { ...campaign, campaign_id: 11, campaign_type: 'premium' },
  ],
  ['MarketBrandListItem', {}, { ...campaign, campaign_id: 0, campaign_type: 'premium' }],
  [
    'MarketCategoryListItem',
    { is_recommended: true },
    { ...shelf, page_size: 50, filter: 2, category_id: 0 },
  ],
  [
    'MarketCategoryListItem',
    { item: { product_category_id: 4 } },
    { ...shelf, page_size: 50, filter: 0, category_id: 4 },
  ],
  [
    'MarketProductListItem',
    { item: { campaign_detail: { campaign_id: 2 } } },
    { ...campaign, campaign_id: 2, campaign_type: 'lifestyle' },
  ],
  [
    'MarketSearchProductListItem',
    { typeInt: 1, itemObj: { item_name: 'Limes' } },
    { ...shelf, query: 'Limes', page_size: 20, filter: 0, category_id: 0 },
  ],
  [
    'MarketSearchProductListItem',
    { typeInt: 2, autoComplete: 'le', itemObj: { product_category_id: 1 } },
    { ...shelf, query: 'le', page_size: 20, filter: 0, category_id: 1 },
  ],
] as const)('%s with %j asks for its own products', async (name, params, body) => {
  openScreen(name, lists[name] as never, { params })
  await screen.findByText(new RegExp(`^${en.found} [1-9]`))
  expect(bodies).toEqual([{ ...body, current_page: 1 }])
})

it('narrows a list with a chip, and shows all products again when the chip is pressed twice', async () => {
  const params = { item: { campaign_id: 1 }, category }
  openScreen('MarketBannerListItem', MarketBannerListItem, { params })
  await screen.findByText(/^Total result/)
  expect(screen.queryByRole('checkbox', { name: 'Drinks' })).toBeNull()
  const meat = () => screen.getByRole('checkbox', { name: 'Meat' })
  fireEvent.press(meat())
  await waitFor(() => expect(bodies.at(-1)).toMatchObject({ category_id: 3, current_page: 1 }))
  expect(meat()).toBeChecked()
  fireEvent.press(meat())
  await waitFor(() => expect(bodies.at(-1)).toMatchObject({ category_id: 0, current_page: 1 }))
})

it('offers to load the first page again when it failed, and a later one with its button', async () => {
  const search = { path: '/baseapi/MarketPlace/Search', effect: 'fail', times: 1 } as const
  disturbances.push({ ...search })
  const params = { typeInt: 3, autoComplete: '' }
  openScreen('MarketSearchProductListItem', MarketSearchProductListItem, { params })
  fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))

  const loadMore = () => screen.findByRole('button', { name: en.loadMore })
  await loadMore()
  disturbances.push({ ...search })
  fireEvent.press(await loadMore())
  await waitFor(() => expect(bodies.at(-1)?.current_page).toBe(2))
  await act(async () => {})
  fireEvent.press(await loadMore())
  const count = () => store.getState().marketPlace.searchModel?.data?.items?.length
  await waitFor(() => expect(count()).toBe(40))
  expect(bodies.map(({ current_page }) => current_page)).toEqual([1, 1, 2, 2])
})

it('reports that nothing was found, and leads guests and customers back to their own start page', async () => {
  const navigate = jest.fn()
  const open = () =>
    openScreen('MarketSearchProductListItem', MarketSearchProductListItem, {
      params: { typeInt: 3, autoComplete: 'no such thing' },
      navigation: { navigate },
    })
  const guests = open()
  await screen.findByText(en.productNotFound)
  fireEvent.press(screen.getByLabelText(en.back))
  guests.unmount()
  await signInAs('household')
  open()
  fireEvent.press(screen.getByLabelText(en.back))
  expect(navigate.mock.calls.flat()).toEqual(['Welcome', RouteName.MARKET])
})

it('keeps all chips of a section, and loads its first products again for the next screen', async () => {
  const goBack = jest.fn()
  const params = { item: { campaign_id: '1', campaign_name: 'From a link' } }
  openScreen('MarketSectionListItem', MarketSectionListItem, { params, navigation: { goBack } })
  await screen.findByText('Thai kitchen')
  const chips = screen.getAllByRole('checkbox').length
  fireEvent.press(screen.getByRole('checkbox', { name: 'Meat' }))
  expect(screen.getByText('Thai kitchen')).toBeOnTheScreen()
  await waitFor(() => expect(bodies.at(-1)).toMatchObject({ category_id: 3, page_size: 50 }))
  await screen.findByText(/^Total result/)
  expect(screen.getAllByRole('checkbox')).toHaveLength(chips)

  fireEvent.press(screen.getByLabelText(en.back))
  expect(goBack).toHaveBeenCalled()
  const held = () => store.getState().marketPlace.searchCampaignProductModel?.['1']?.data?.items
  await waitFor(() => expect(held()).toHaveLength(10))
  expect(bodies.at(-1)).toMatchObject({ category_id: 0, page_size: 10, current_page: 1 })
})
