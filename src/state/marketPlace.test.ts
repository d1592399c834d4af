import { connectBackEnd } from '../../backend/testing'
import {
  marketPlace,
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

type Reply = Awaited<ReturnType<typeof search>>
const itemsOf = (...replies: Reply[]) => replies.flatMap((reply) => reply?.data?.items ?? [])

const found = () => store.getState().marketPlace.searchModel?.data
const foundIn = (campaignId: number) =>
  store.getState().marketPlace.searchCampaignProductModel?.[campaignId]?.data?.items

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
    const pages = [await search(1), await search(2)]
    expect(found()?.items).toEqual(itemsOf(...pages))
    expect(found()?.items).toHaveLength(10)

    const before = found()
    world.disturbances.push({ path: '/baseapi/MarketPlace/Search', effect: 'fail' })
    await search(3)
    store.dispatch(marketPlace.success.search({ is_success: false, data: null, messages: [] }))
    expect(found()).toBe(before)

    store.dispatch(resetSearchAction({}))
    expect(store.getState().marketPlace.searchModel).toEqual({})
  })

  it('ignores a late page of the former list', async () => {
    world.disturbances.push(late('Search'))
    const formerList = search(1, 1)
    store.dispatch(resetSearchAction({}))
    expect(await formerList).toBeUndefined()
    await lateReplies()
    expect(found()).toBeUndefined()

    const newList = await search(1, 2)
    expect(found()?.items).toEqual(itemsOf(newList))
  })
})

describe('the products of campaigns', () => {
  it('grow by campaign, each product once, and stay when a further page fails', async () => {
    const pages = [await campaign(1, 1), await campaign(1, 2)]
    const other = await campaign(2, 1)
    await campaign(1, 2)
    world.disturbances.push({ path: '/baseapi/MarketPlace/*', effect: 'fail', times: 1 })
    await campaign(1, 3)
    expect(foundIn(1)).toEqual(itemsOf(...pages))
    expect(foundIn(1)).toHaveLength(4)

    store.dispatch(resetSearchCampaignProductAction({ campaignId: 1 }))
    expect([foundIn(1), foundIn(2)]).toEqual([undefined, itemsOf(other)])
  })

  it('drop late pages on the reset of their own campaign only', async () => {
    world.disturbances.push(late('SearchCampaignProduct'), late('SearchCampaignProduct'))
    const replies = [campaign(1, 1), campaign(2, 1)]
    store.dispatch(resetSearchCampaignProductAction({ campaignId: 1 }))
    const [dropped, kept] = await Promise.all(replies)
    await lateReplies()
    expect(dropped).toBeUndefined()
    expect([foundIn(1), foundIn(2)]).toEqual([undefined, itemsOf(kept)])
  })
})
