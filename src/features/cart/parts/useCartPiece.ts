import type { ShoppingCart } from '../cartModel'
import { useCartStore } from '../cartStore'

/**
 * A piece of what the server says of the cart. Every reply brings it as a new record; it counts as
 * changed only when it says something else.
 */
export function useCartPiece<Piece extends object>(
  select: (cart: ShoppingCart) => Piece | null | undefined,
): Piece | undefined {
  const text = useCartStore(({ localCart }) => JSON.stringify(select(localCart) ?? undefined))
  return text ? (JSON.parse(text) as Piece) : undefined
}
