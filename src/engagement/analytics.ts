import { logError } from '../core/log'
import * as analytics from '../platform/analytics'
import type { EventParameters } from '../platform/analytics'
import type { UserRecord } from '../state/auths'
import {
  FirebaseAnalyticsEventTypes as events,
  mapPathToAction,
  type AnalyticsEventName,
} from './events'
import type * as payload from './payloads'
import { transformUserAuthToUserAttributeGA4 } from './userAttributes'

/** Never fails: an event that the service refuses is logged and lost. */
async function logEvent(name: string, parameters: object = {}) {
  try {
    await analytics.logEvent(name, parameters as EventParameters)
  } catch (error) {
    logError('FirebaseAnalytics ~ logEvent=', error)
  }
}

async function onSignIn(user: UserRecord) {
  const { user_id, ...properties } = transformUserAuthToUserAttributeGA4(user)
  await Promise.all([
    analytics.setUserId(user_id),
    analytics.setUserProperties(properties),
    logEvent(events.login),
  ])
}

async function onSignOut() {
  await Promise.all([
    analytics.setUserId(null),
    analytics.resetAnalyticsData(),
    logEvent(events.logout),
  ])
}

const event = (name: AnalyticsEventName) => () => logEvent(name)

const eventWith =
  <Parameters extends object>(name: AnalyticsEventName) =>
  (parameters: Parameters) =>
    logEvent(name, parameters)

const namedEvent = (name: AnalyticsEventName, parameters?: object) => logEvent(name, parameters)

type Content<Screen> = { content: Screen }
type PostFields = { post_guid?: string; post_name?: string; post_type?: string }
type RegistrationStepEvent = { step: string; action: string; timestamp: string }
type NotificationCenterEvent = {
  screen_name: 'Market' | 'NotificationScreen'
  reddot_status?: 'true' | 'false'
  button_name?: 'bell_icon' | 'got_it_button'
  campaign_title?: string
  campaign_guid?: string
}

/**
 * All calls to analytics go through this object. Callers need not wait, and no failure reaches the
 * customer.
 */
export const FirebaseAnalytics = {
  getInstance: analytics.getAppInstanceId,
  setEnabled: analytics.setCollectionEnabled,
  onSignIn,
  onSignOut,
  setUserId: (id?: string) => analytics.setUserId(id || null),
  setUserProperty: (name: string, value: string | null) =>
    analytics.setUserProperties({ [name]: value }),
  setUserProperties: (properties: analytics.UserProperties = {}) =>
    analytics.setUserProperties(properties),
  resetAnalyticsData: analytics.resetAnalyticsData,
  setCurrentScreen: (routeName: string) =>
    logEvent('screen_view', { screen_class: routeName, screen_name: routeName }),
  logEvent,

  logSearch: eventWith<payload.SearchEventPayload>(events.search),
  logAddToCart: eventWith<payload.ActionEventPayload>(events.addToCart),
  logRemoveFromCart: eventWith<payload.ActionEventPayload>(events.removeFromCart),
  logSelectItem: eventWith<payload.SelectItemEventPayload>(events.selectItem),
  logSelectContent: eventWith(events.selectContent),
  logSelectPromotion: eventWith<payload.SelectPromotionEventPayload>(events.selectPromotion),
  logViewItem: eventWith<payload.ViewItemEventPayload>(events.viewItem),
  logViewPromotion: eventWith<payload.PromotionEventPayload>(events.viewPromotion),
  logViewCart: eventWith<payload.ViewCartEventPayload>(events.viewCart),
  logBeginCheckout: eventWith<payload.CheckoutEventPayload>(events.beginCheckout),
  logPurchase: eventWith<payload.PurchaseEventPayload>(events.purchase),
  logCoinCollectNow: eventWith<Content<payload.CoinScreenType>>(events.coin_click_collect_now),
  logCoinSeeMore: eventWith<Content<payload.CoinScreenType>>(events.coin_click_see_more),
  logCoinClose: eventWith<Content<payload.CoinScreenType>>(events.coin_click_close),
  logCoinExploreMarket: eventWith<Content<payload.CoinScreenType>>(events.coin_explore_market),
  logCoinGoToPayment: eventWith<Content<payload.CoinScreenType>>(events.coin_link_to_payment),
  logCoinClaim: eventWith<Content<payload.CoinScreenType>>(events.coin_click_claim),
  logCoinGetReward: eventWith<Content<payload.CoinScreenType>>(events.coin_get_reward),
  logCoinPendingReward: eventWith<Content<payload.CoinScreenType>>(events.coin_pending_reward),
  logViewPreRegistration: eventWith<Content<payload.RegistrationScreenType>>(
    events.view_preregistration,
  ),
  logCompletedPreRegistration: event(events.completed_preregistration),
  logSwipePostItems: eventWith<payload.PostPromotionEvent>(events.swipe),
  logSwipeSimilarItems: eventWith<payload.PostPromotionEvent>(events.swipe),
  logSwipeAlternativePhoto: eventWith(events.swipe_to_see_alternative_photo),
  logChangeItemQuantity: event(events.change_item_quantity),
  logViewItemList: eventWith<payload.ItemListEventPayload>(events.viewItem_list),
  logNotificationDialog: eventWith<{
    notification_action: 'view' | 'click_close_dialog' | 'click_open_setting'
  }>(events.notification_dialog),
  logNotificationCenter: eventWith<NotificationCenterEvent>(events.clickNotificationCenter),
  logViewPromoCode: eventWith<payload.PromoCodeEventPayload>(events.view_promo_code),
  logClickPromoCode: eventWith<payload.PromoCodeEventPayload>(events.click_promo_code),
  logClickContinueShopping: eventWith<payload.ClickLinkEventPayload>(
    events.click_continue_shopping,
  ),
  logClickMorvella: eventWith<payload.ClickEventPayload>(events.click_freshchat),
  logClickHistorySection: eventWith<payload.ClickEventPayload>(events.click_history_section),
  logClickToCouponPage: eventWith<payload.ClickLinkEventPayload>(events.click_to_coupon_page),
  logClickToMissionPage: eventWith<payload.ClickLinkEventPayload>(events.click_to_mission_page),
  logScrollMissionPage: eventWith<payload.ClickEventPayload>(events.scroll_mission_page),
  logViewPromotionTrigger: eventWith<payload.PromotionTriggerEventPayload>(
    events.view_promotion_trigger,
  ),
  logClickPromotionTrigger: eventWith<payload.PromotionTriggerEventPayload>(
    events.click_promotion_trigger,
  ),
  logClickSeeMorePromotion: eventWith<payload.SeeMorePromotionEventPayload>(
    events.select_see_more_promotion,
  ),
  logRegistrationStep: eventWith<RegistrationStepEvent>(events.registration_step),
  logSelectExpandDetail: eventWith<{ action: payload.CollapseAction }>(events.select_expand_detail),
  logSelectNav: eventWith<{ action: string }>(events.select_nav),
  logActivityByAction: (name: AnalyticsEventName) => logEvent(name),
  logActivityByScrolling: namedEvent,
  logSelectCategory: eventWith<PostFields>(events.select_category),
  logSelectBrand: eventWith<PostFields>(events.select_brand),
  logSelectPromotionBanner: eventWith<PostFields>(events.select_promotion_banner),
  logSelectPost: eventWith<PostFields>(events.select_post),
  logViewSearchResults: eventWith<{
    search_total: string
    /** Missing when no search box led to the results. */
    search_type?: string
    search_term: string
  }>(events.view_search_results),
  logScrollViewBanner: eventWith<PostFields>(events.scroll_view_banner),
  logSelectSuggestSearch: eventWith<{ suggestion_search: string }>(events.select_suggest_search),
  logViewSwimlanePost: namedEvent,
  logViewCategory: eventWith<{ category_name?: string; category2_name?: string }>(
    events.view_category,
  ),
  logClickSeeMoreSubstitute: eventWith<{ item_id: string }>(events.click_see_more_substitute_items),
}

/** Reports that a tab or menu entry was chosen, if `mapPathToAction` has a name for it. */
export function logNavigation(name: string) {
  const action = mapPathToAction[name]
  if (action) FirebaseAnalytics.logSelectNav({ action })
}
