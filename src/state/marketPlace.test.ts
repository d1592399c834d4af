import { connectBackEnd } from '../../backend/testing'
import {
  resetSearchAction,
  resetSearchCampaignProductAction,
  searchAction,
  searchCampaignProductAction,
} from './marketPlace'
import { ask } from './operation'
import { store } from './store'

const { world } = connectBackEnd()

const search = (current_page: number, category_id = 0) =>
  ask(searchAction({ current_page, page_size: 5, category_id }))
const campaign = (campaign_id: number, current_page: number) =>
  ask(searchCampaignProductAction({ campaign_id, current_page, page_size: 2 }))

const found = () => store.getState().marketPlace.searchModel?.data?.items?.map((i) => i.item_id)
const foundIn = (campaignId: number) =>
  store
    .getState()
    .marketPlace.searchCampaignProductModel?.[campaignId]?.data?.items?.map((i) => i.item_id)

const late = (path: string) => ({ path: `/baseapi/MarketPlace/${path}`, times: 1, delayMs: 30 })
const lateReplies = () => new Promise((resolve) => setTimeout(resolve, 60))

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  world.disturbances.length = 0
  store.dispatch(resetSearchAction({}))
  store.dispatch(resetSearchCampaignProductAction())
})

describe('the product search', () => {
  it('appends pages until a reset, and keeps them when a further one fails', async () => {
    await search(1)
    await search(2)
    expect(found()).toHaveLength(10)

    world.disturbances.push({ path: '/baseapi/MarketPlace/Search', effect: 'fail' })
    await search(3)
    expect(found()).toHaveLength(10)
    expect(store.getState().marketPlace.searchModel?.data?.total).toBe(12)

    store.dispatch(resetSearchAction({}))
    expect(store.getState().marketPlace.searchModel).toEqual({})
  })

  it('does not let a late page of the former list head the new one', async () => {
    world.disturbances.push(late('Search'))
    const formerList = search(1, 1)
    store.dispatch(resetSearchAction({}))
    expect(await formerList).toBeUndefined()
    await lateReplies()
    expect(found()).toBeUndefined()

    await search(1, 2)
    expect(found()).toEqual([5004, 5005])
  })
})

describe('the products of campaigns', () => {
  it('grow by campaign, each product once', async () => {
    await campaign(1, 1)
    await campaign(2, 1)
    await campaign(1, 2)
    await campaign(1, 2)
    expect(foundIn(1)).toEqual([5001, 5002, 5003, 5006])
    expect(foundIn(2)).toEqual([5010, 5011])

    store.dispatch(resetSearchCampaignProductAction({ campaignId: 1 }))
    expect(foundIn(1)).toBeUndefined()
    expect(foundIn(2)).toEqual([5010, 5011])
  })

  it('drop late pages on the reset of their own campaign only', async () => {
    world.disturbances.push(late('SearchCampaignProduct'), late('SearchCampaignProduct'))
    const replies = [campaign(1, 1), campaign(2, 1)]
    store.dispatch(resetSearchCampaignProductAction({ campaignId: 1 }))
    await Promise.all(replies)
    await lateReplies()
    expect([foundIn(1), foundIn(2)]).toEqual([undefined, [5010, 5011]])
  })
})
