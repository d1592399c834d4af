import { isSameId } from './serverValues'

let signedInId: () => unknown = () => undefined

/** The store calls this once, so that the functions below know who is signed in. */
export function connectSignedInCustomer(idOfCustomer: () => unknown): void {
  signedInId = idOfCustomer
}

/**
 * Call this before a request. The function that it returns tells later whether the same customer is
 * still signed in. For a guest it always returns true: what a guest began goes on after the
 * sign-in.
 */
export function rememberCustomer(): () => boolean {
  const id = signedInId()
  return () => id === undefined || isSameId(signedInId(), id)
}
