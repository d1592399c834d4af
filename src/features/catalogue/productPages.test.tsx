import { act, renderHook, waitFor } from '@testing-library/react-native'

import { connectBackEnd } from '../../../backend/testing'
import { oms } from '../../core/services'
import { useProductPages } from './productPages'

const { world } = connectBackEnd()
const path = '/api/product/skus/search'

const search = (keyword: string) =>
  renderHook(
    (props: { keyword: string }) =>
      useProductPages('search', (page) => oms.toGet(path, { page, ...props })),
    { initialProps: { keyword } },
  )

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  world.disturbances.length = 0
  world.swollenSearches.set('pork', 120)
})

it('loads a page at each call of `loadMore`, and starts again for another keyword', async () => {
  const { result, rerender } = search('pork')
  expect(result.current.status).toBe('loading')
  for (const held of [50, 100, 120, 120]) {
    await waitFor(() => expect(result.current.items).toHaveLength(held))
    act(() => result.current.loadMore())
  }
  expect(result.current).toMatchObject({ status: 'ready', total: 120, isLoadingMore: false })

  rerender({ keyword: 'no such thing' })
  expect(result.current.items).toHaveLength(0)
  await waitFor(() => expect(result.current.status).toBe('empty'))
})

it('loads a later page that has failed only when `loadAgain` is called', async () => {
  world.disturbances.push({ path, effect: 'fail', times: 1 })
  const { result } = search('pork')
  await waitFor(() => expect(result.current.status).toBe('failed'))
  act(() => void result.current.restart())
  await waitFor(() => expect(result.current.items).toHaveLength(50))

  world.disturbances.push({ path, effect: 'fail', times: 1, delayMs: 100 })
  act(() => result.current.loadMore())
  await waitFor(() => expect(result.current.isLoadingMore).toBe(true))
  await waitFor(() => expect(result.current.isLoadingMore).toBe(false))
  expect(result.current).toMatchObject({ status: 'ready', items: { length: 50 } })
  act(() => result.current.loadMore())
  expect(result.current.isLoadingMore).toBe(false)
  act(() => result.current.loadAgain?.())
  await waitFor(() => expect(result.current.items).toHaveLength(100))
  expect(result.current.loadAgain).toBeUndefined()
})
