import { requestAhead, useRequest } from '../../../core/requests'
import { oms } from '../../../core/services'
import type { UserRecord } from '../../../state/auths'
import { useOmsServiceGet } from '../../catalogue/useOmsServiceGet'
import { loadMissionProgramAhead } from '../../promotions/missions/missionRequests'
import type { ContentPage, ContentRecordList } from '../posts'

interface ContentPageOptions {
  language?: string
  /** Households and businesses have pages of their own. */
  isEndUser?: boolean
  /** Whom the page is for: a change of it asks for the page again. It is never sent. */
  params?: object
}

const pageRequest = ({ language = 'th', isEndUser = false }: ContentPageOptions) =>
  oms.toGet(`content/pages/${isEndUser ? 'household' : 'business'}`, { language })

/** The market home as its editors laid it out. */
export function useContentPage(enabled = true, options: ContentPageOptions = {}) {
  const request = useRequest<ContentPage>(enabled && pageRequest(options), {
    cachedFor: options.params,
    freshForMs: START_MS,
  })
  return { ...request, totalRecord: request.data?.totalRecord }
}

/** The longest that the app takes from asking for the page to showing it. */
export const START_MS = 10_000

/** What decides about a customer's page: the record goes without what only opens doors. */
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

/** Fetches the market home while the app is still starting. */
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
