import { act, renderHook, waitFor } from '@testing-library/react-native'

import { connectApp } from '../../backend/testing'
import { authAction } from '../state/auths'
import { ask, upload } from '../state/operation'
import { store } from '../state/store'
import { API_CONFIG, BASE_API, CLOSE_LONG_LOADING } from './config'
import { apiServiceGet, uploadPatience } from './http'
import { NavigationService } from './NavigationService'
import { queryClient, useReading, useRequest } from './requests'
import { base, crm, oms } from './services'

/** Replaces the network. Each test sets its own answer. */
let answer: () => Response | Promise<Response>
const sent: Request[] = []

const json = (body: unknown, status = 200) => Response.json(body, { status })
const page = () => new Response('<html>Back soon</html>', { headers: { 'x-gateway': 'yes' } })
const never = () => new Promise<Response>(() => {})

beforeEach(() => {
  sent.length = 0
  queryClient.clear()
  connectApp({
    request: (_: unknown, request: Request) => {
      sent.push(request)
      return answer()
    },
  } as unknown as Parameters<typeof connectApp>[0])
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
})

afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

it('sends each call to the address of its service, with its values', async () => {
  answer = () => json({ id: 1 })
  await oms.get('order/orders', { page: 2, status: undefined })
  await oms.put('order/shopping-cart', { skus: [] }, { query: { language: 'th' } })
  await oms.get('/api/content/pages?limit=5')
  await crm.post('crm/customer')
  await base.delete('Users/Thing', { id: 'a b' })
  const { oms_service, crm_service } = API_CONFIG
  expect(sent.map(({ method, url }) => `${method} ${url}`)).toEqual([
    `GET ${oms_service.url}/api/order/orders?page=2`,
    `PUT ${oms_service.url}/api/order/shopping-cart?language=th`,
    `GET ${oms_service.url}/api/content/pages?limit=5`,
    `POST ${crm_service.url}/crm/customer`,
    `DELETE ${BASE_API}baseapi/Users/Thing?id=a%20b`,
  ])
  expect(await sent[1].json()).toEqual({ skus: [] })
})

const failure = (fields: object = {}) => ({
  error: { message: expect.stringMatching(/./), ...fields },
})

it.each([
  ['a record', () => json({ id: 1 }), { id: 1 }, { id: 1 }],
  ['a page of a gateway', page, failure(), failure()],
  ['nothing', () => new Response(''), failure(), {}],
  ['a refusal', () => json({ why: 'No' }, 500), failure({ status: 500, body: { why: 'No' } })],
  ['the end of the session', () => json({}, 401), failure({ status: 401 })],
  ['no connection', () => Promise.reject(new TypeError('Failed to fetch')), failure()],
])('a service answered with %s returns a record', async (_, reply, read, written = read) => {
  answer = reply
  expect(await oms.get('thing', {}, { name: 'getThing' })).toMatchObject(read)
  expect(await oms.post('thing')).toMatchObject(written)
})

it('takes an HTML page for a failure in `apiServiceGet` and `useRequest`, too', async () => {
  answer = page
  expect(await apiServiceGet('Users/UserAuth')).toBeUndefined()
  const { result } = renderHook(() => useRequest(oms.toGet('thing')))
  await waitFor(() => expect(result.current.error).toBeDefined())
  expect(result.current.data).toBeUndefined()
})

it('ends every kind of call when no answer comes', async () => {
  jest.useFakeTimers()
  answer = never
  const ended: string[] = []
  const note = (who: string) => () => void ended.push(who)
  void oms.get('thing', {}, { timeout: 1000 }).then(note('the impatient'))
  void oms.post('thing').then(note('a service'))
  void oms.post('upload', {}, uploadPatience).then(note('an upload'))
  void ask(authAction({ email: 'a@b.c', password: 'secret' })).then(note('the store'))
  void upload('Upload/UploadSlip', { file: 'slip' }).then(note('an upload of the store'))
  const { result } = renderHook(() => useRequest(oms.toGet('thing')))

  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(ended).toEqual(['the impatient'])
  await act(() => jest.advanceTimersByTimeAsync(CLOSE_LONG_LOADING))
  expect(ended.sort()).toEqual(['a service', 'the impatient', 'the store'])
  expect(result.current).toMatchObject({ isLoading: false, error: expect.anything() })
  await act(() => jest.advanceTimersByTimeAsync(uploadPatience.timeout))
  expect(ended).toEqual(expect.arrayContaining(['an upload', 'an upload of the store']))
  expect(store.getState().loadedApi).toBe(true)
})

it('gives a screen the reply or the failure, and asks again by `revalidate`', async () => {
  answer = () => json({ id: 1 })
  const { result } = renderHook(() => useReading(['thing'], () => oms.get('thing')))
  expect(result.current).toMatchObject({ data: undefined, isLoading: true, error: undefined })
  await waitFor(() => expect(result.current.data).toMatchObject({ id: 1 }))

  answer = () => json({}, 503)
  await act(() => result.current.revalidate())
  expect(result.current).toMatchObject({ data: { id: 1 }, isLoading: false })
  expect(result.current.error).toMatchObject({ status: 503 })

  answer = () => json({ id: 2 })
  await act(() => result.current.revalidate())
  const { data, error } = result.current
  expect({ data, error }).toMatchObject({ data: { id: 2 }, error: undefined })
  await act(() => result.current.revalidate())
  expect(result.current.data).not.toBe(data)
})

it('waits for the first reply when told to `revalidate`, and cancels the request when the screen closes', async () => {
  answer = never
  let signal: AbortSignal | undefined
  const { result, unmount } = renderHook(() =>
    useReading(['thing'], (request) => {
      signal = request.signal
      return oms.get('thing', {}, { signal })
    }),
  )
  void result.current.revalidate()
  await waitFor(() => expect(sent).toHaveLength(1))
  expect(signal?.aborted).toBe(false)
  unmount()
  expect(signal?.aborted).toBe(true)
})
