import { plainStore } from '../platform/keyValueStore'
import { addToCart, addToCartDirect, clearCart, getCarts, setSummaryCart } from './carts'
import { addToHistory, clearHistory, getHistory, removeHistory, setToHistory } from './histories'
import { store } from './store'

/** The stored value, read after the writes have ended, because the app does not wait for them. */
async function stored(key: string) {
  await new Promise(setImmediate)
  return JSON.parse((await plainStore.getItem(key)) ?? 'null')
}
const lines = () =>
  store.getState().carts.skus.map(({ item, quantity }) => [item.item_id, quantity])
const history = () => store.getState().histories

beforeEach(() => {
  store.dispatch(clearCart())
  store.dispatch(clearHistory())
})

it('keeps the lines of the local cart here and on the device', async () => {
  const add = (item_id: number | string, quantity: number) =>
    store.dispatch(addToCartDirect({ item: { item_id }, quantity }))
  add(12, 1)
  add(13, 0)
  add(12, 3)
  expect(lines()).toEqual([
    [13, 0],
    [12, 3],
  ])
  add('12', 5)
  expect(lines()).toEqual([
    ['12', 5],
    [13, 0],
    [12, 3],
  ])
  expect(await stored('carts-key')).toEqual(store.getState().carts.skus)

  add(13, 0)
  add(12, 0)
  expect(lines()).toEqual([])
  expect(await stored('carts-key')).toBeNull()
})

it('clears the lines and leaves the totals', () => {
  const summary = { ...store.getState().carts.summaryCarts, total: 99 }
  store.dispatch(addToCart({ item: { item_id: 1 }, quantity: 1 }))
  store.dispatch(setSummaryCart(summary))
  store.dispatch(clearCart())
  expect(store.getState().carts).toEqual({ skus: [], summaryCarts: summary })
})

it('remembers each product once, with its newest fields', async () => {
  store.dispatch(setToHistory([{ item_id: 1, item_name: 'Egg', pack_size: '10' }, { item_id: 2 }]))
  expect(await stored('history')).toBeNull()

  store.dispatch(addToHistory({ item_id: 1, item_name: 'Eggs' }))
  store.dispatch(addToHistory({ item_id: 3 }))
  store.dispatch(removeHistory({ item_id: '2' }))
  expect(history()).toEqual([{ item_id: 1, item_name: 'Eggs', pack_size: '10' }, { item_id: 3 }])
  expect(await stored('history')).toEqual(history())
})

it('reads the device without changing anything', async () => {
  await plainStore.setItem('carts-key', '[{"item":{"item_id":1},"quantity":1}]')
  const before = store.getState()
  store.dispatch(getCarts())
  store.dispatch(getHistory())
  await new Promise(setImmediate)
  expect(store.getState()).toBe(before)
})
