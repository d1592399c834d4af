import { requestAhead, useRequest } from '../../../core/requests'
import { oms } from '../../../core/services'
import type { UserRecord } from '../../../state/auths'
import { useOmsServiceGet } from '../../catalogue/useOmsServiceGet'
import { loadMissionProgramAhead } from '../../promotions/missions/missionRequests'
import type { ContentPage, ContentRecordList } from '../posts'

interface ContentPageOptions {
  language?: string
  /** Households and businesses have different pages. */
  isEndUser?: boolean
  /**
   * The customer for whom the page is made. When this changes, the page is loaded again. It is
   * never sent to the server.
   */
  params?: object
}

const pageRequest = ({ language = 'th', isEndUser = false }: ContentPageOptions) =>
  oms.toGet(`content/pages/${isEndUser ? 'household' : 'business'}`, { language })

/** The market home, as laid out by our editors. */
export function useContentPage(enabled = true, options: ContentPageOptions = {}) {
  const request = useRequest<ContentPage>(enabled && pageRequest(options), {
    cachedFor: options.params,
    freshForMs: START_MS,
  })
  return { ...request, totalRecord: request.data?.totalRecord }
}

/** How long a page that was requested during the start may be used without requesting it again. */
export const START_MS = 10_000

/**
 * The options for a customer's page. They leave out tokens and the like, as those do not change the
 * page.
 */
export function pageOptions(user: UserRecord, language: string) {
  const {
    token: _token,
    api_token: _apiToken,
    usertoken: _userToken,
    last_login_date: _lastLogin,
    ...userInfo
  } = user
  return { language, isEndUser: user.is_end_user, params: { userId: user.user_id, userInfo } }
}

/** Starts loading the market home while the app is still starting. */
export function loadMarketAhead(user: UserRecord, language: string) {
  const options = pageOptions(user, language)
  requestAhead(pageRequest(options), { cachedFor: options.params })
  loadMissionProgramAhead(user.user_id)
}

/** The records of a post's item that is a list: banners, categories or brands. */
export function useContentRecords<Item>(enabled = true, { url = '' }: { url?: string } = {}) {
  const request = useOmsServiceGet<ContentRecordList<Item>>(enabled, { url })
  return { ...request, data: request.data?.records }
}
