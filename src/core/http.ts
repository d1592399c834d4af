import {
  AxiosHeaders,
  CanceledError,
  create as createClient,
  type AxiosError,
  type AxiosRequestConfig,
  type AxiosResponse,
} from 'axios'
import type { Dispatch } from 'redux'

import { Alert } from '../platform/alert'
import { openStorePage } from '../platform/links'
import type { authTokenAction } from '../state/auths'
import type { setLoadedApi } from '../state/loadedApi'
import type { StoreState } from '../state/store'
import {
  API_CONFIG,
  BASE_API,
  BASE_WEB,
  CLOSE_LONG_LOADING,
  CLOUDINARY_URL,
  WEBVIEW_ENDPOINT,
} from './config'
import { getDeviceInfo } from './device'
import { API_ENDPOINTS } from './endpoints'
import { withSoundLists } from './lists'
import { logError, pathOf } from './log'
import { NavigationService } from './NavigationService'
import { isRecord, isSameId } from './serverValues'

/**
 * The time limit for requests. Neither axios nor the phones set one, and without an answer the
 * customer could neither go on nor try again.
 */
export const patience = { timeout: CLOSE_LONG_LOADING }

/** The time limit for uploads, which take minutes over a weak connection. */
export const uploadPatience = { timeout: 10 * CLOSE_LONG_LOADING }

/** The body of every reply of the base API. */
export interface ResponseEnvelope<Data = unknown> {
  is_success: boolean
  data: Data
  /** The server's texts for the customer; the first one is shown. */
  messages?: string[] | null
  /** Only in an `ExpiryNotice`, which this client makes itself. */
  code?: 401 | 203
  /** When the reply came, as ISO text, and the language of the app at that time. */
  updated?: string
  langId?: string
}

/** What the client gives in place of a reply once the session or the app version has expired. */
type ExpiryNotice = ResponseEnvelope<null> & { code: 401 | 203; messages: string[] }

export interface RequestConfig {
  /** True when `url` is a whole address, false for a path of the base API. */
  replaceUrl?: boolean
  /** "POST", "PUT" or "DELETE"; anything else is a GET. */
  method?: string
  /** Includes the query values, if there are any. */
  url: string
  /** The JSON body of a POST or PUT; the request options of a GET or DELETE. */
  params?: object
  /** Further request options of a POST or PUT. */
  config?: AxiosRequestConfig
  headersConfig?: Record<string, string>
}

/** The whole reply of axios, or an `ExpiryNotice` instead. Either way the body is in `data`. */
export type HttpReply<Body> = AxiosResponse<Body> | ExpiryNotice

interface StoreConnection {
  getState: () => Pick<StoreState, 'auths' | 'settings' | 'fcm'>
  dispatch: Dispatch
  setLoadedApi: typeof setLoadedApi
  authTokenAction: typeof authTokenAction
}

let store: StoreConnection | undefined

/** The store calls this when it is created, so that requests know the session and the language. */
export function connectHttp(connection: StoreConnection): void {
  store = connection
}

// The signed-in customer and their tokens. They are kept here because a refreshed session may come
// without tokens. Another customer replaces them.
let customerId: number | undefined
let token: string | undefined
let apiToken: string | undefined
let language: string | undefined

function readStore() {
  const state = store?.getState()
  const session = state?.auths.authModel
  const customer = session?.is_success ? session.data : undefined
  if (customer?.token || !isSameId(customer?.user_id, customerId)) {
    customerId = customer?.user_id
    token = customer?.token
    apiToken = customer?.api_token
  }
  language = state?.settings.langId || language
  return { fcmToken: state?.fcm.fcm }
}

/**
 * Keeps only what a header can hold. Some systems write dates and device names in other letters,
 * and the request would fail.
 */
const printable = (value: string) => value.normalize('NFKC').replace(/[^\x20-\x7e]/g, '')

/**
 * The local time with digits from 0 to 9. `toLocaleString` is fast only without options, so the
 * options are used only when the device writes other digits.
 */
function localTime(now = new Date()) {
  const text = now.toLocaleString()
  return /\d/.test(text) ? text : now.toLocaleString(undefined, { numberingSystem: 'latn' })
}

function requestHeaders(extraHeaders: Record<string, string>): Record<string, string> {
  const device = getDeviceInfo()
  const { fcmToken } = readStore()
  const headers = {
    'Content-Type': 'application/json',
    Accept: 'application/json',
    Charset: 'utf-8',
    os: device.os,
    device_id: device.deviceId,
    version: device.version,
    system_name: device.systemName,
    system_version: device.systemVersion,
    brand: device.brand,
    model: device.model,
    unique_id: device.uniqueID,
    client_date_time: localTime(),
    lang_id: language ?? 'th',
    ...(fcmToken && { fcm_token: fcmToken }),
    ...(token ? { Authorization: `Bearer ${token}` } : { 'X-Guest': 'Tessel' }),
    ...(apiToken && { 'api-token': apiToken }),
    ...extraHeaders,
  }
  return Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name, printable(value)]),
  )
}

const ownServices = [
  BASE_API,
  BASE_WEB,
  WEBVIEW_ENDPOINT,
  ...Object.values(API_CONFIG).map(({ url }) => url),
].map((address) => `${address.replace(/\/+$/, '')}/`)

/** Only the app's own services may learn who the customer is; the image server is none of them. */
const isOwnService = (address: string) =>
  address !== CLOUDINARY_URL && ownServices.some((service) => address.startsWith(service))

let requestsInFlight = 0

const uncountedPaths: (string | undefined)[] = [
  API_ENDPOINTS.BASEAPI_MARKETPLACE_AUTOCOMPLETE,
  API_ENDPOINTS.BASEAPI_ORDERS_SAVEBASKET,
]

function count(step: 1 | -1, path: string | undefined) {
  if (!uncountedPaths.includes(path)) requestsInFlight = Math.max(0, requestsInFlight + step)
  publish()
}

/** Tells the store whether counted requests are on their way. Then screens show that they load. */
function publish() {
  store?.dispatch(store.setLoadedApi(requestsInFlight === 0))
}

export const noCallApi = () => requestsInFlight

export function resetNoCallApi() {
  requestsInFlight = Math.max(0, requestsInFlight - 1)
  publish()
  return true
}

export function setDoneCallApi() {
  requestsInFlight = 0
  publish()
}

/** A client for one request, with the headers of this moment. */
export function baseApi(replaceUrl = false, extraHeaders: Record<string, string> = {}) {
  const headers = requestHeaders(extraHeaders)
  const sent = { customerId, token }
  const client = createClient({
    baseURL: replaceUrl ? '' : `${BASE_API}baseapi/`,
    headers,
    // Don't look for an XSRF cookie: our services use none, and browsers are slow to search for
    // one.
    xsrfCookieName: '',
    // 203 means that this version of the app is no longer served, so it counts as a failure.
    validateStatus: (status) => status >= 200 && status < 300 && status !== 203,
  })

  client.interceptors.request.use((request) => {
    const address = client.getUri({ ...request, params: undefined })
    console.info(`${request.method?.toUpperCase()} ${pathOf(address)}`)
    if (request.url === API_ENDPOINTS.BASEAPI_AUTHS_AUTH) request.headers.delete('Authorization')
    if (!isOwnService(address)) {
      request.headers = new AxiosHeaders({
        'Content-Type': 'application/json',
        Accept: 'application/json',
      })
    }
    count(1, request.url)
    return request
  })

  client.interceptors.response.use(
    (reply) => {
      const { url } = reply.config
      const serverTime: unknown = reply.headers['x-stopwatch']
      if (serverTime) console.info(`${pathOf(url)}\t${serverTime}`)
      count(-1, url)
      readStore()
      if (sent.customerId && !isSameId(sent.customerId, customerId)) {
        throw new CanceledError('The customer who asked has left')
      }
      reply.data = withSoundLists(reply.data)
      if (isRecord(reply.data)) {
        Object.assign(reply.data, { updated: new Date().toISOString(), langId: language })
      }
      return reply
    },
    (error: AxiosError<{ Message?: string }>) => {
      count(-1, error.config?.url)
      readStore()
      // A 401 ends the session only when it comes from our own services and is about the present
      // token.
      const isSessionRefused =
        error.response?.status === 401 &&
        sent.token === token &&
        isOwnService(client.getUri({ ...error.config, params: undefined }))
      if (isSessionRefused) return expireSession()
      if (error.response?.status === 203) {
        void handleUpdateVersion()
        return expiryNotice(203, error.response.data?.Message ?? '')
      }
      logError('request', error)
      throw error
    },
  )
  return client
}

const expiryNotice = (code: 401 | 203, message: string): ExpiryNotice => ({
  data: null,
  is_success: false,
  code,
  messages: [message],
})

function expireSession() {
  const notice = expiryNotice(401, 'Token Expired')
  // Not for a guest: the notice signs the customer out and restarts the app.
  if (token) store?.dispatch(store.authTokenAction(notice))
  NavigationService.navigate('Login')
  return notice
}

/** Opens the page from which the customer gets the current version of the app. */
export async function handleUpdateVersion() {
  try {
    await openStorePage()
  } catch (error) {
    logError('handleUpdateVersion', error)
    Alert.alert('Update new version application')
  }
}

/**
 * The body of a reply. Null once the session or the app version has expired, undefined after any
 * other failure.
 */
async function bodyOf<Body>(send: () => Promise<HttpReply<Body>>) {
  try {
    const { data } = await send()
    // A gateway between the app and the service may answer with an HTML page.
    if (typeof data === 'string') {
      logError('request', 'The reply is no record')
      return undefined
    }
    return data
  } catch {
    // The failure is logged already. `resetNoCallApi` counts one request too many as finished: if
    // an answer was lost unnoticed, no screen goes on waiting for it.
    resetNoCallApi()
    return undefined
  }
}

/** Asks the base API with query values. */
export const apiServiceGet = <Data>(path: string, params: object = {}) =>
  bodyOf<ResponseEnvelope<Data>>(async () => baseApi().get(path, { params, ...patience }))

/** Asks the base API with a JSON body. */
export const apiServicePost = <Data>(path: string, body?: unknown, { timeout } = patience) =>
  bodyOf<ResponseEnvelope<Data>>(async () => baseApi().post(path, body, { timeout }))

/** Asks the order-management service in the customer's name. */
export const apiOmsServiceGet = <Body>(path: string, params: object = {}) =>
  bodyOf<Body>(async () =>
    baseApi(true, { 'x-user': 'customer' }).get(`${API_CONFIG.oms_service.url}${path}`, {
      params,
      ...patience,
    }),
  )

/** Sends a request to any service. Fails with the request's error, also when it takes too long. */
export async function apiService<Body>({
  replaceUrl = false,
  method = 'GET',
  url,
  params,
  config = {},
  headersConfig = {},
}: RequestConfig): Promise<HttpReply<Body>> {
  const client = baseApi(replaceUrl, headersConfig)
  switch (method.toUpperCase()) {
    case 'POST':
      return client.post<Body>(url, params, { ...patience, ...config })
    case 'PUT':
      return client.put<Body>(url, params, { ...patience, ...config })
    case 'DELETE':
      return client.delete<Body>(url, { ...patience, ...params })
    default:
      return client.get<Body>(url, { ...patience, ...params })
  }
}
