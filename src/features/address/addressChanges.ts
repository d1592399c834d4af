import { useEffect, useEffectEvent } from 'react'

import { listIfAny } from '../../core/lists'
import { isSameId } from '../../core/serverValues'
import { ask, type Reply, type RequestAction } from '../../state/operation'
import { signedInId, store } from '../../state/store'
import {
  getListDeliveryAddressAction,
  userAuthAction,
  type DeliveryAddress,
} from '../../state/users'

const followers = new Set<() => void>()

type Addresses = readonly DeliveryAddress[]

/**
 * Sends a change of the customer's addresses, then has everything asked for again that depends on
 * them. An answer can get lost, and what is done is refused the next time: before any failure, the
 * addresses themselves say whether the change `holds`.
 */
export async function changeAddress(
  action: RequestAction<unknown, Reply<unknown>>,
  holds: (addresses: Addresses) => boolean = () => false,
): Promise<Reply<unknown>> {
  const customerId = signedInId()
  const isStillHere = () => isSameId(signedInId(), customerId)
  const reply = await ask(action)
  if (!isStillHere()) return reply
  const list = reply?.is_success ? undefined : await ask(getListDeliveryAddressAction())
  if (!isStillHere()) return reply
  const addresses = list?.is_success ? listIfAny(list.data?.address) : undefined
  // The customer's record says whether we deliver there.
  store.dispatch(userAuthAction())
  for (const follow of followers) follow()
  return addresses && holds(addresses) ? { is_success: true, data: null, messages: [] } : reply
}

const writtenFields = [
  'shipping_address',
  'delivery_remark',
  'sub_district_id',
  'lat',
  'lng',
] as const

/** Whether an address is there just as it was sent. */
export const isStored =
  ({ id, ...sent }: Partial<DeliveryAddress>) =>
  (addresses: Addresses) =>
    addresses.some(
      (address) =>
        (id === undefined || isSameId(address.id, id)) &&
        writtenFields.every((name) => String(address[name] ?? '') === String(sent[name] ?? '')),
    )

/** For a screen that stays open while another one changes where orders go. */
export function useAddressChanges(follow: () => void) {
  const onChange = useEffectEvent(follow)
  useEffect(() => {
    const follower = () => onChange()
    followers.add(follower)
    return () => void followers.delete(follower)
  }, [])
}
