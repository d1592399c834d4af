import { API_CONFIG } from '../../core/config'
import { useRequest } from '../../core/requests'
import type { UserRecord } from '../../state/auths'
import { useOmsServiceGet } from '../catalogue/useOmsServiceGet'
import type { ContentPage, ContentRecordList } from './posts'

interface ContentPageOptions {
  language?: string
  /** Households and businesses have pages of their own. */
  isEndUser?: boolean
  /** Whom the page is for: a change of it asks for the page again. It is never sent. */
  params?: object
}

/** The market home as its editors laid it out. */
export function useContentPage(
  enabled = true,
  { language = 'th', isEndUser = false, params }: ContentPageOptions = {},
) {
  const page = isEndUser ? 'household' : 'business'
  const request = useRequest<ContentPage>(
    enabled && {
      method: 'GET',
      replaceUrl: true,
      url: `${API_CONFIG.oms_service.url}/api/content/pages/${page}?language=${language}`,
    },
    { cachedFor: params },
  )
  return { ...request, totalRecord: request.data?.totalRecord }
}

/** What tells one customer's page from another's: the record without what only opens doors. */
export function pageReader(user: UserRecord) {
  const {
    token: _token,
    api_token: _apiToken,
    usertoken: _userToken,
    last_login_date: _lastLogin,
    ...userInfo
  } = user
  return { userId: user.user_id, userInfo }
}

/** The records of a post's item that is a list: banners, categories or brands. */
export function useContentRecords<Item>(enabled = true, { url = '' }: { url?: string } = {}) {
  const request = useOmsServiceGet<ContentRecordList<Item>>(enabled, { url })
  return { ...request, data: request.data?.records }
}
