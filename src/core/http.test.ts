import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios'

import { searchText } from '../features/address/mapSearch'
import { Alert } from '../platform/alert'
import { recordedCalls } from '../platform/recorder'
import { authTokenAction, resetAuthAction } from '../state/auths'
import { setFcmState } from '../state/fcm'
import { updateSetting } from '../state/settings'
import { store } from '../state/store'
import { apiOmsServiceGet, apiService, apiServiceGet, apiServicePost } from './http'
import { NavigationService } from './NavigationService'

interface Answer {
  status?: number
  data?: unknown
}

/** Replaces the network: every request ends here and waits for its answer. */
const requests: InternalAxiosRequestConfig[] = []
let answer: (request: InternalAxiosRequestConfig) => Answer | Promise<Answer> = () => ({})

axios.defaults.adapter = async (config) => {
  requests.push(config)
  const { status = 200, data = {} } = await answer(config)
  const response = { status, data, config, statusText: '', headers: {} }
  if (config.validateStatus?.(status)) return response
  throw new AxiosError(`Request failed with status code ${status}`, '', config, null, response)
}

const lastHeaders = () => requests.at(-1)?.headers.toJSON() ?? {}
const isLoaded = () => store.getState().loadedApi
const signIn = (fields: object) =>
  store.dispatch(
    resetAuthAction({
      is_success: true,
      messages: [],
      data: { ...store.getState().auths.authModel.data, ...fields },
    }),
  )

let written: { info: jest.SpyInstance; warn: jest.SpyInstance }

beforeEach(() => {
  answer = () => ({})
  written = {
    info: jest.spyOn(console, 'info').mockImplementation(() => {}),
    warn: jest.spyOn(console, 'warn').mockImplementation(() => {}),
  }
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  jest.spyOn(Alert, 'alert').mockImplementation(() => {})
})

afterEach(() => jest.restoreAllMocks())

describe('the headers of a request', () => {
  it('name a guest first, then the signed-in customer, and a guest again after the sign-out', async () => {
    await apiServiceGet('Remote/Config')
    expect(lastHeaders()).toMatchObject({ 'X-Guest': 'Tessel', lang_id: 'th', os: 'android' })
    expect(lastHeaders()).not.toHaveProperty('Authorization')
    expect(lastHeaders()).not.toHaveProperty('api-token')

    signIn({ user_id: 102, token: 'session-1', api_token: 'api-1' })
    store.dispatch(setFcmState({ fcm: 'push-1' }))
    store.dispatch(updateSetting('langId', 'en'))
    const customer = { 'api-token': 'api-1', fcm_token: 'push-1', lang_id: 'en' }
    await apiServiceGet('Users/UserAuth')
    expect(lastHeaders()).toMatchObject({ ...customer, Authorization: 'Bearer session-1' })
    expect(lastHeaders()).not.toHaveProperty('X-Guest')

    // A refreshed record may come without the tokens.
    signIn({ user_id: 102, token: undefined, api_token: undefined })
    await apiOmsServiceGet('/api/payment/payments/refunds/summary')
    expect(requests.at(-1)?.url).toBe('http://back-end.test/api/payment/payments/refunds/summary')
    expect(lastHeaders()).toMatchObject({ Authorization: 'Bearer session-1', 'x-user': 'customer' })

    await apiServicePost('Auths/Auth', { email: 'a@b.c', password: 'secret' })
    expect(lastHeaders()).toMatchObject({ 'api-token': 'api-1' })
    expect(lastHeaders()).not.toHaveProperty('Authorization')
    expect(lastHeaders()).not.toHaveProperty('X-Guest')

    store.dispatch(resetAuthAction({ reset: true }))
    await apiServiceGet('Users/UserAuth')
    expect(lastHeaders()).toMatchObject({ 'X-Guest': 'Tessel' })
    expect(lastHeaders()).not.toHaveProperty('Authorization')
    expect(lastHeaders()).not.toHaveProperty('api-token')
  })

  it.each(['https://api.cdn.test/upload', 'http://back-end.test.evil.test/upload'])(
    'do not tell %s who the customer is, since that is not our service',
    async (url) => {
      signIn({ user_id: 102, token: 'session-1', api_token: 'api-1' })
      await apiServicePost(url, { file: 'slip' })
      expect(lastHeaders()).toEqual({
        'Content-Type': 'application/json',
        Accept: 'application/json',
      })
    },
  )

  it('hold only letters that a header can hold', async () => {
    jest.spyOn(Date.prototype, 'toLocaleString').mockReturnValue('๑๒/๒๒/2025,\u202f9:41\u202fPM')
    await apiService({ url: 'Remote/Config', headersConfig: { note: 'ครัว\r\nKrua' } })
    expect(lastHeaders()).toMatchObject({ client_date_time: '//2025, 9:41 PM', note: 'Krua' })
  })
})

describe('the reply', () => {
  it('is marked with its time and language when it is a record', async () => {
    answer = () => ({ data: { is_success: true, data: 5, messages: [] } })
    const reply = await apiServiceGet<number>('Masters/GetNoOfBranch')
    expect(reply).toMatchObject({ is_success: true, data: 5, updated: expect.any(String) })
    answer = () => ({ data: [1, 2] })
    expect(await apiService({ url: 'http://back-end.test/list' })).toMatchObject({
      data: [1, 2],
    })
  })

  it('is a notice once the session has expired, and the sign-in opens', async () => {
    answer = () => ({ status: 401 })
    const notice = { is_success: false, code: 401, data: null, messages: ['Token Expired'] }

    expect(await apiServiceGet('Orders/GetOrders')).toBeNull()
    expect(store.getState().auths.authToken).toEqual(notice)
    expect(NavigationService.navigate).toHaveBeenCalledWith('Login')
    expect(await apiService({ url: 'Orders/GetOrders' })).toEqual(notice)
  })

  it('with status 401 opens the sign-in for a guest, and ends no session', async () => {
    store.dispatch(authTokenAction({}))
    store.dispatch(resetAuthAction({ reset: true }))
    answer = () => ({ status: 401 })
    expect(await apiServiceGet('Orders/GetOrders')).toBeNull()
    expect(NavigationService.navigate).toHaveBeenCalledWith('Login')
    expect(store.getState().auths.authToken).toEqual({})
  })

  it('with status 401 ends no session when another server sent it, or when the customer has changed', async () => {
    store.dispatch(authTokenAction({}))
    answer = () => ({ status: 401 })
    await expect(apiService({ replaceUrl: true, url: 'https://maps.test/search' })).rejects.toThrow(
      '401',
    )

    signIn({ user_id: 102, token: 'session-1' })
    answer = () => {
      signIn({ user_id: 103, token: 'session-2' })
      return { status: 401 }
    }
    expect(await apiServiceGet('Orders/GetOrders')).toBeUndefined()
    expect(store.getState().auths.authToken).toEqual({})
    expect(NavigationService.navigate).not.toHaveBeenCalled()
  })

  it('is undefined when another customer has signed in meanwhile', async () => {
    signIn({ user_id: 102, token: 'session-1' })
    answer = () => {
      signIn({ user_id: 103, token: 'session-2' })
      return { data: { is_success: true, data: ['an order'], messages: [] } }
    }
    expect(await apiServiceGet('Orders/GetOrders')).toBeUndefined()
  })

  it('is a notice once the app is too old, and its store page opens', async () => {
    answer = () => ({ status: 203, data: { Message: 'Please update' } })
    expect(await apiServicePost('Orders/GetOrders', {})).toBeNull()
    expect(await apiService({ url: 'Orders/GetOrders' })).toEqual({
      is_success: false,
      code: 203,
      data: null,
      messages: ['Please update'],
    })
    expect(recordedCalls('links')).toHaveLength(2)
  })

  it('is undefined after any other failure, while `apiService` rejects', async () => {
    answer = () => ({ status: 500 })
    expect(await apiServicePost('Orders/GetOrders', {})).toBeUndefined()
    await expect(apiService({ url: 'Orders/GetOrders' })).rejects.toThrow('500')
    expect(isLoaded()).toBe(true)
  })
})

it('tells the store that the app is loading until the last request has its answer, autocomplete aside', async () => {
  const waiting: (() => void)[] = []
  answer = () => new Promise((resolve) => waiting.push(() => resolve({})))
  const answerNext = async () => {
    waiting.shift()?.()
    await new Promise(setImmediate)
  }
  const untilSent = (count: number) =>
    new Promise<void>((resolve) => {
      const look = () => (waiting.length === count ? resolve() : setImmediate(look))
      look()
    })

  void apiServiceGet('MarketPlace/NewAutoComplete')
  await untilSent(1)
  expect(isLoaded()).toBe(true)
  void apiServiceGet('Orders/GetOrders')
  void apiService({ replaceUrl: true, url: 'http://back-end.test/api/order/orders' })
  await untilSent(3)

  await answerNext()
  expect(isLoaded()).toBe(false)
  await answerNext()
  expect(isLoaded()).toBe(false)
  await answerNext()
  expect(isLoaded()).toBe(true)
})

it('keeps what was sent out of the log', async () => {
  signIn({ user_id: 102, token: 'session-secret', api_token: 'api-secret' })
  answer = () => ({ status: 500, data: { otp: 'code-secret' } })
  await apiServicePost('Auths/Auth', { password: 'password-secret' })
  await apiServiceGet('Users/CheckOtp?otp=query-secret', { phone: 'phone-secret' })
  expect(await searchText({ query: 'address-secret', language: 'th' })).toBeNull()

  const log = JSON.stringify([...written.info.mock.calls, ...written.warn.mock.calls])
  expect(log).toContain('POST /baseapi/Auths/Auth')
  expect(log).toContain('500')
  expect(log).not.toContain('secret')
})
