import { useEffect, useEffectEvent } from 'react'

import { listIfAny } from '../../core/lists'
import { isSameId } from '../../core/serverValues'
import { rememberCustomer } from '../../core/signedInCustomer'
import { startPatience } from '../../core/timers'
import { ask, type Reply, type RequestAction } from '../../state/operation'
import { store } from '../../state/store'
import {
  getListDeliveryAddressAction,
  userAuthAction,
  type DeliveryAddress,
} from '../../state/users'

const followers = new Set<() => void>()

type Addresses = readonly DeliveryAddress[]

/**
 * Sends a change of the customer's addresses, then loads everything again that depends on them. A
 * failure may only mean that the reply was lost, and the server would refuse the same change a
 * second time. So after a failure the addresses are loaded, and `holds` tells whether they contain
 * the change.
 */
export async function changeAddress(
  action: RequestAction<unknown, Reply<unknown>>,
  holds: (addresses: Addresses) => boolean = () => false,
): Promise<Reply<unknown>> {
  const isStillHere = rememberCustomer()
  const inTime = startPatience()
  const reply = await ask(action)
  if (!isStillHere()) return reply
  const list = reply?.is_success ? undefined : await inTime(ask(getListDeliveryAddressAction()))
  if (!isStillHere()) return reply
  const addresses = list?.is_success ? listIfAny(list.data?.address) : undefined
  // The customer's record tells whether we deliver to the new address.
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

/** For `holds`: true when the list contains the address exactly as it was sent. */
export const isStored =
  ({ id, ...sent }: Partial<DeliveryAddress>) =>
  (addresses: Addresses) =>
    addresses.some(
      (address) =>
        (id === undefined || isSameId(address.id, id)) &&
        writtenFields.every((name) => String(address[name] ?? '') === String(sent[name] ?? '')),
    )

/**
 * Calls `follow` whenever the customer's addresses change, for screens that stay open while another
 * screen changes them.
 */
export function useAddressChanges(follow: () => void) {
  const onChange = useEffectEvent(follow)
  useEffect(() => {
    const follower = () => onChange()
    followers.add(follower)
    return () => void followers.delete(follower)
  }, [])
}
