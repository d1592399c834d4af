import type { ShoppingCart } from '../cartModel'
import { useCartStore } from '../cartStore'

/**
 * A part of the cart's record. Every reply of the server brings a new object; comparing it as text
 * redraws the component only when the content has changed.
 */
export function useCartPiece<Piece extends object>(
  select: (cart: ShoppingCart) => Piece | null | undefined,
): Piece | undefined {
  const text = useCartStore(({ localCart }) => JSON.stringify(select(localCart) ?? undefined))
  return text ? (JSON.parse(text) as Piece) : undefined
}
