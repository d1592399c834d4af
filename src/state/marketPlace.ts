import type { Action } from 'redux'
import { call, put, race, take, type Effect } from 'redux-saga/effects'

import { API_ENDPOINTS } from '../core/endpoints'
import { listOf } from '../core/lists'
import { ApiActionTypes } from './actionTypes'
import { initialState } from './initialState'
import {
  get,
  operations,
  post,
  watchOperation,
  type ActionOf,
  type Model,
  type ModelsOf,
  type Reply,
  type RequestAction,
} from './operation'
import type { ProductItem, ProductPage } from './productItem'

/** The parameters of a product search in the marketplace. */
export interface MarketSearchPayload {
  query?: string
  current_page: number
  page_size: number
  is_campaign?: boolean
  campaign_type?: string
  campaign_id?: number | string
  campaign_name?: string
  category_id?: number
  /** 0 for the products of the category, 2 for the recommended ones. */
  filter?: number
  sub_category_id?: number
  /** The server's own spelling. */
  sub_level_categry_id?: number
  is_end_user?: boolean
}

/** Suggestions for the text typed so far. */
interface AutoComplete {
  items?: ProductItem[]
  categories?: { product_category_id: number; product_category_name: string }[]
}

/** A banner on the welcome page for guests. A link to a campaign is also turned into one. */
export interface CampaignBanner {
  campaign_id?: number | string
  campaign_name?: string
  campaign_type?: string
  /** The effect of a tap: "External", "Internal", "WebView" or, for none, "Advertise". */
  banner_type?: string
  /** Where external banners and web pages lead. */
  banner_href?: string
  image_url?: string
}

/** A category with the number of products that a list has in it. */
export interface CountedCategory {
  product_category_id: number
  product_category_name: string
  count?: number
}

export interface Campaign {
  campaign_id: number
  campaign_name?: string
  image_url?: string
  /** Only for recipes: a small picture, and the instructions. */
  image_square_url?: string
  content_html?: string
}

interface CampaignLists {
  product_category?: CountedCategory[]
  campaign_category?: Campaign[]
}

export const marketPlace = operations(
  {
    search: {
      type: 'MARKETPLACE_SEARCH',
      send: post<MarketSearchPayload, ProductPage>,
      takes: 'latest',
      resets: false,
    },
    newProduct: {
      type: 'MARKETPLACE_SEARCH_NEW_PRODUCT',
      send: post<{ is_recommended: boolean }, ProductPage>,
      takes: 'latest',
      resets: false,
    },
    autoComplete: {
      type: 'MARKETPLACE_AUTOCOMPLETE',
      send: post<{ keyword: string }, AutoComplete>,
      takes: 'latest',
      resets: false,
    },
    getAllCampaign: { type: 'MARKETPLACE_GETALLCAMPAIGN', send: get<void, CampaignLists> },
    getAllLifeStyle: { type: 'MARKETPLACE_GETALLLIFESTYLE', send: get<void, unknown> },
    getAllBanner: {
      type: 'MARKETPLACE_GETALLBANNER',
      send: get<void, { campaign_category?: CampaignBanner[] }>,
    },
    getAllRecipe: { type: 'MARKETPLACE_GETALLRECIPE', send: get<void, CampaignLists> },
  },
  initialState.marketPlace,
)

export const { searchAction, autoCompleteAction } = marketPlace.actions
export const { newProductAction: searchNewProductAction } = marketPlace.actions
export const { getAllCampaignAction, resetGetAllCampaignAction } = marketPlace.actions
export const { getAllLifeStyleAction, resetGetAllLifeStyleAction } = marketPlace.actions
export const { getAllBannerAction, resetGetAllBannerAction } = marketPlace.actions
export const { getAllRecipeAction, resetGetAllRecipeAction } = marketPlace.actions

export const { newProductSaga: searchNewProductSaga } = marketPlace.sagas
export const { watchNewProductSaga: watchSearchNewProductSaga } = marketPlace.sagas
export const { autoCompleteSaga, watchAutoCompleteSaga } = marketPlace.sagas
export const { getAllCampaignSaga, watchGetAllCampaignSaga } = marketPlace.sagas
export const { getAllLifeStyleSaga, watchGetAllLifeStyleSaga } = marketPlace.sagas
export const { getAllBannerSaga, watchGetAllBannerSaga } = marketPlace.sagas
export const { getAllRecipeSaga, watchGetAllRecipeSaga } = marketPlace.sagas

// Product search: the pages of one list grow in one model, until a reset starts a new list.

/** Starts a new list: stores the empty record and drops the page that is still on its way. */
export const resetSearchAction = marketPlace.success.search

export function* searchSaga({
  payload,
}: ReturnType<typeof searchAction>): Generator<
  Effect,
  Reply<ProductPage>,
  { reply?: Reply<ProductPage>; reset?: Action }
> {
  const { reply, reset } = yield race({
    reply: call(marketPlace.table.search.send, API_ENDPOINTS.BASEAPI_MARKETPLACE_SEARCH, payload),
    reset: take(ApiActionTypes.MARKETPLACE_SEARCH_SUCCESS),
  })
  if (reset) return undefined
  yield put(marketPlace.success.search(reply))
  if (!reply) throw new Error('No reply to the product search')
  return reply
}

export const watchSearchSaga = watchOperation('MARKETPLACE_SEARCH', searchSaga, 'latest')

type SearchModel = Model<ProductPage>

/** A further page that failed or was refused leaves the pages before it. */
function withPage(held: SearchModel, reply: SearchModel): SearchModel {
  const heldItems = listOf(held?.data?.items)
  if (heldItems.length === 0) return reply
  if (!reply || reply.is_success === false) return held
  if (!reply.data) return reply
  return { ...reply, data: { ...reply.data, items: [...heldItems, ...listOf(reply.data.items)] } }
}

// Products of a campaign's section: one growing list for each campaign, without copies.

interface CampaignProductQuery extends MarketSearchPayload {
  campaign_id: number | string
  /** Replaces the campaign's list instead of growing it. */
  clearData?: boolean
}

interface CampaignProducts extends ProductPage {
  categories?: CountedCategory[]
  summarycampaigncategories?: { campaign_id: number; campaign_name: string }[]
}

type CampaignId = CampaignProductQuery['campaign_id']

export function searchCampaignProductAction(
  payload: CampaignProductQuery,
): RequestAction<CampaignProductQuery, Reply<CampaignProducts>> {
  return { type: ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_REQUEST, payload }
}

/** Empties one campaign's list, or all of them, and drops the pages still on their way to it. */
export function resetSearchCampaignProductAction(dataRes?: { campaignId?: CampaignId } | null) {
  return { type: ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_RESET, dataRes }
}

function campaignProductsReceived(
  campaignId: CampaignId,
  reply: Reply<CampaignProducts>,
  clearData: boolean,
) {
  return {
    type: ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_SUCCESS,
    dataRes: { [campaignId]: reply },
    campaignId,
    clearData,
  }
}

export function* searchCampaignProductSaga({
  payload,
}: ReturnType<typeof searchCampaignProductAction>): Generator<
  Effect,
  Reply<CampaignProducts>,
  { reply?: Reply<CampaignProducts>; reset?: Action }
> {
  const { campaign_id: campaignId, clearData = false } = payload
  const { reply, reset } = yield race({
    reply: call(
      post<CampaignProductQuery, CampaignProducts>,
      API_ENDPOINTS.BASEAPI_MARKETPLACE_SEARCHCAMPAIGNPRODUCT,
      payload,
    ),
    reset: take((action: Action) => isResetOf(campaignId, action)),
  })
  if (reset) return undefined
  yield put(campaignProductsReceived(campaignId, reply, clearData))
  return reply
}

function isResetOf(
  campaignId: CampaignId,
  action: Action & { dataRes?: { campaignId?: CampaignId } | null },
) {
  if (action.type !== ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_RESET) return false
  const resetId = action.dataRes?.campaignId
  return resetId === undefined || String(resetId) === String(campaignId)
}

export const watchSearchCampaignProductSaga = watchOperation(
  'MARKETPLACE_SEARCHCAMPAIGNPRODUCT',
  searchCampaignProductSaga,
)

type CampaignReplies = Record<string, Reply<CampaignProducts>>

function withCampaignPage(
  held: CampaignReplies = {},
  { dataRes, campaignId, clearData }: ReturnType<typeof campaignProductsReceived>,
): CampaignReplies {
  const heldItems = listOf(held[campaignId]?.data?.items)
  const reply = dataRes[campaignId]
  if (clearData || heldItems.length === 0) return { ...held, ...dataRes }
  if (!reply?.data) return held
  const items = withoutCopies([...heldItems, ...listOf(reply.data.items)])
  return { ...held, [campaignId]: { ...reply, data: { ...reply.data, items } } }
}

/** Keeps the first product of each id. */
function withoutCopies(items: ProductItem[]): ProductItem[] {
  const seen = new Set<ProductItem['item_id']>()
  return items.filter(({ item_id }) => !seen.has(item_id) && seen.add(item_id))
}

function withoutCampaign(held: CampaignReplies | undefined, campaignId: CampaignId | undefined) {
  if (campaignId === undefined || !held) return undefined
  const { [campaignId]: _removed, ...others } = held
  return others
}

export const marketSagas = [
  ...marketPlace.watchers({ watchSearchSaga }),
  watchSearchCampaignProductSaga,
]

interface MarketPlaceState extends ModelsOf<typeof marketPlace> {
  /** By campaign id. */
  searchCampaignProductModel?: CampaignReplies
}

type MarketPlaceAction =
  | ActionOf<typeof marketPlace>
  | ReturnType<typeof campaignProductsReceived>
  | ReturnType<typeof resetSearchCampaignProductAction>

export function marketPlaceReducer(
  state: MarketPlaceState = initialState.marketPlace,
  action: MarketPlaceAction,
): MarketPlaceState {
  const { searchModel, searchCampaignProductModel } = state
  switch (action.type) {
    case ApiActionTypes.MARKETPLACE_SEARCH_SUCCESS: {
      const page = withPage(searchModel, action.dataRes)
      return page === searchModel ? state : { ...state, searchModel: page }
    }
    case ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_SUCCESS:
      return {
        ...state,
        searchCampaignProductModel: withCampaignPage(searchCampaignProductModel, action),
      }
    case ApiActionTypes.MARKETPLACE_SEARCHCAMPAIGNPRODUCT_RESET:
      return {
        ...state,
        searchCampaignProductModel: withoutCampaign(
          searchCampaignProductModel,
          action.dataRes?.campaignId,
        ),
      }
    default:
      return marketPlace.reducer(state, action)
  }
}
