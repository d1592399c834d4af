import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { isSameId } from '../../../core/serverValues'
import { persistStorage } from '../../../platform/keyValueStore'
import { onCustomerChange } from '../../../state/customerChange'
import type { Sku } from '../../product/sku'

type ItemId = number | string

interface ItemCartEntry {
  item: Sku
  quantity: number
}

interface ItemCart {
  carts: ItemCartEntry[]
  cartItemCount?: number
  isLoading: boolean
  error?: unknown
  /** The entry last added, changed or removed; a removed one has quantity 0. */
  lastItemUpdated?: ItemCartEntry
  /** When the list last changed, in ms; empty after `resetCartChanged`. */
  lastUpdated: number | ''
}

interface ItemCartStore extends ItemCart {
  addToCart: (entry: ItemCartEntry) => void
  updateQuantityBySellerSkuID: (change: { quantity: number; sellerSkuID: ItemId }) => void
  removeFromCart: (guid: string) => void
  removeFromCartBySellerSkuID: (sellerSkuID: ItemId) => void
  resetCartChanged: () => void
  setCarts: (carts: ItemCartEntry[]) => void
  clearCarts: () => void
  setIsLoading: (isLoading: boolean) => void
  setError: (error: unknown) => void
  getCartItemByGUID: (guid: string) => ItemCartEntry | undefined
  getCartItemBySellerSkuID: (sellerSkuID: ItemId) => ItemCartEntry | undefined
  /** Always returns undefined, because the entries have no `item_id`. */
  getCartItemByItemId: (itemId?: ItemId) => void
}

const stored = (carts: ItemCartEntry[]) => ({
  carts,
  cartItemCount: carts.length,
  lastUpdated: Date.now(),
})

const isEntryOf = ({ item }: ItemCartEntry, id: ItemId | undefined) =>
  isSameId(item.guid, id) || isSameId(item.sellerSkuID, id)

function merged(carts: ItemCartEntry[], entry: ItemCartEntry) {
  const { guid } = entry.item
  const isHeld = carts.some((each) => isEntryOf(each, guid))
  if (!isHeld && entry.quantity > 0) return [...carts, entry]
  if (isHeld && entry.quantity <= 0) return carts.filter(({ item }) => item.guid !== guid)
  return carts.map((each) => (each.item.guid === guid ? entry : each))
}

/**
 * A list of products with quantities, kept on this device. It is not the customer's cart, which is
 * in `useCartStore`.
 */
export const useItemCartStore = create<ItemCartStore>()(
  persist(
    (set, get) => {
      const find = (field: 'guid' | 'sellerSkuID', id: ItemId) =>
        get().carts.find(({ item }) => isSameId(item[field], id))

      const add = (entry: ItemCartEntry) =>
        set({ ...stored(merged(get().carts, entry)), lastItemUpdated: entry })

      function remove(field: 'guid' | 'sellerSkuID', id: ItemId) {
        const removed = find(field, id)
        if (!removed) return
        set({
          ...stored(get().carts.filter((entry) => entry !== removed)),
          lastItemUpdated: { ...removed, quantity: 0 },
        })
      }

      return {
        carts: [],
        isLoading: false,
        lastUpdated: '',

        addToCart: add,
        updateQuantityBySellerSkuID: ({ quantity, sellerSkuID }) => {
          const entry = find('sellerSkuID', sellerSkuID)
          if (entry) add({ ...entry, quantity })
        },
        removeFromCart: (guid) => remove('guid', guid),
        removeFromCartBySellerSkuID: (sellerSkuID) => remove('sellerSkuID', sellerSkuID),
        resetCartChanged: () => set({ lastUpdated: '', lastItemUpdated: undefined }),
        setCarts: (carts) => set(stored(carts)),
        clearCarts: () => set({ ...stored([]), error: undefined }),
        setIsLoading: (isLoading) => set({ isLoading }),
        setError: (error) => set({ error }),
        getCartItemByGUID: (guid) => find('guid', guid),
        getCartItemBySellerSkuID: (sellerSkuID) => find('sellerSkuID', sellerSkuID),
        getCartItemByItemId: () => {},
      }
    },
    { name: 'cartsStorage', storage: createJSONStorage(() => persistStorage) },
  ),
)

onCustomerChange(() => useItemCartStore.setState(useItemCartStore.getInitialState()))
