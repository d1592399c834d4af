import { act, renderHook, waitFor } from '@testing-library/react-native'

import { apiService, type HttpReply, type RequestConfig } from './http'
import { buildUrlQueryString, inPath } from './requestAddresses'
import { queryCache, queryClient, refusalOf, service, useReading, useRequest } from './requests'

jest.mock('./http')

/** Requests that the test has not answered yet. */
const waiting: {
  config: RequestConfig
  resolve: (reply: unknown) => void
  reject: (e: Error) => void
}[] = []
const asked = jest
  .mocked(apiService)
  .mockImplementation(
    (config) =>
      new Promise<HttpReply<never>>((resolve, reject) =>
        waiting.push({ config, resolve: resolve as (reply: unknown) => void, reject }),
      ),
  )
const answer = (data: unknown) => act(async () => waiting.shift()?.resolve({ data }))
const fail = (error: Error) => act(async () => waiting.shift()?.reject(error))

beforeEach(() => {
  asked.mockClear()
  waiting.length = 0
  queryClient.clear()
})

it.each([
  [{ messages: ['Closed', 'Sorry'] }, 'Closed'],
  [{ messages: [{ message: 'Closed' }] }, 'Closed'],
  [{ messages: 'Closed' }, 'Closed'],
  [{ messages: [{ message: null }] }, undefined],
  [{ messages: [null] }, undefined],
  [{ messages: [{ message: { th: 'No' } }] }, undefined],
  [{ message: 'Invalid code' }, 'Invalid code'],
  [
    { error: { message: 'Request failed', status: 404, body: { message: ['Unknown'] } } },
    'Unknown',
  ],
  [{ error: { message: 'Request failed', status: 502, body: '<html>' } }, undefined],
  [undefined, undefined],
])('finds the words of the refusal %j: %s', (reply, words) => {
  expect(refusalOf(reply)).toBe(words)
})

describe('a request tied to screens', () => {
  const units = { replaceUrl: true, url: 'https://api/units' }

  it('is sent once for all screens, and only when there is a config', async () => {
    const { result, rerender } = renderHook(
      ({ config }: { config: RequestConfig | null }) => [useRequest(config), useRequest(config)],
      { initialProps: { config: null as RequestConfig | null } },
    )
    expect(asked).not.toHaveBeenCalled()
    expect(result.current[0]).toMatchObject({ data: undefined, isLoading: false })

    rerender({ config: units })
    expect(result.current[0].isLoading).toBe(true)
    await answer({ records: [1] })
    await waitFor(() => expect(result.current[0].data).toEqual({ records: [1] }))
    expect(result.current[1].data).toBe(result.current[0].data)
    expect(asked).toHaveBeenCalledTimes(1)
  })

  it('keeps the last good reply when a later one fails, and does not try again by itself', async () => {
    const { result } = renderHook(() => useRequest(units, { initialData: { records: [0] } }))
    expect(result.current.response).toMatchObject({ status: 200, statusText: 'InitialData' })
    await answer({ records: [1] })
    await waitFor(() => expect(result.current.isLoading).toBe(false))
    act(() => void result.current.revalidate())
    await fail(new Error('No connection'))

    await waitFor(() => expect(result.current.error?.message).toBe('No connection'))
    expect(result.current).toMatchObject({ data: { records: [1] }, isLoading: false })
    expect(asked).toHaveBeenCalledTimes(2)
  })

  it('drops what is on its way for the previous customer and asks again for the next', async () => {
    const { result } = renderHook(() => useRequest(units))
    const [previous] = waiting.splice(0)
    act(() => void queryClient.resetQueries())
    await waitFor(() => expect(waiting).toHaveLength(1))
    await answer({ of: 'the next customer' })
    await waitFor(() => expect(result.current.data).toEqual({ of: 'the next customer' }))
    await act(async () => previous.resolve({ data: { of: 'the previous customer' } }))
    expect(queryCache.getAll().map(({ state }) => state.data)).toEqual([
      { data: { of: 'the next customer' } },
    ])
  })
})

it.each([
  ['has forgotten its reply', undefined, [undefined, 2]],
  ['shows the old reply until the new one comes', 0, ['milk', 2]],
  ['shows a fresh reply without asking again', 60_000, ['milk', 1]],
])('a reading whose screen opens again %s', async (_, freshForMs, expected) => {
  const ask = jest.fn(async () => ({ name: 'milk' }))
  const open = () => renderHook(() => useReading(['product'], ask, { freshForMs }))
  const { result, unmount } = open()
  await waitFor(() => expect(result.current.data).toEqual({ name: 'milk' }))
  unmount()
  await waitFor(() => expect(queryCache.findAll()).toHaveLength(freshForMs === undefined ? 0 : 1))
  const shownAtOnce = open().result.current.data?.name
  expect([shownAtOnce, ask.mock.calls.length]).toEqual(expected)
  await act(async () => {})
})

it.each([
  ['a reply', async () => ({ data: { records: [] } }), { records: [] }],
  [
    'an expired session',
    async () => ({ is_success: false, code: 401, data: null, messages: ['Token Expired'] }),
    { error: { message: 'Token Expired', status: 401 } },
  ],
  [
    'a failure',
    async () => {
      throw new Error('No connection')
    },
    { error: { message: expect.stringContaining('No connection') } },
  ],
])('a service turns %s into a value', async (_, reply, value) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  asked.mockImplementationOnce(reply as unknown as typeof apiService)
  expect(await service('getUnits', { url: 'units' })).toEqual(value)
})

it.each([
  [{ language: 'th', limit: 100 }, {}, 'language=th&limit=100'],
  [
    { name: 'ข้าว & co', sku: undefined, page: null, zero: 0 },
    {},
    'name=%E0%B8%82%E0%B9%89%E0%B8%B2%E0%B8%A7%20%26%20co&zero=0',
  ],
  [{ keyword: '🍋 \ud83c' }, {}, 'keyword=%F0%9F%8D%8B%20%EF%BF%BD'],
  [{ ids: ['a', 'b,c'], none: [] }, {}, 'ids=a&ids=b%2Cc'],
  [{ ids: [1, 2], none: [] }, { arrayFormat: 'comma' } as const, 'ids=1%2C2'],
])('writes %j into an address', (values, options, query) => {
  expect(buildUrlQueryString(values, options)).toBe(query)
})

it('keeps a value from outside in its own segment of a path', () => {
  const values = ['a/b', '..', '.', 'half \ud83c', '?x=1#y', 7]
  const paths = values.map(
    (value) => new URL(`https://shop/api/skus/${inPath(value)}/more`).pathname,
  )
  for (const path of paths) expect(path).toMatch(/^\/api\/skus\/[^/]+\/more$/)
})
