import { useEffect, useEffectEvent } from 'react'

import { ask, type RequestAction } from '../../state/operation'
import { store } from '../../state/store'
import { userAuthAction } from '../../state/users'

const followers = new Set<() => void>()

/**
 * Sends a change of the customer's addresses, then has everything asked for again that depends on
 * them. A change without an answer may have been made all the same.
 */
export async function changeAddress<AnyReply>(action: RequestAction<unknown, AnyReply>) {
  const reply = await ask(action)
  // It says whether we deliver there.
  store.dispatch(userAuthAction())
  for (const follow of followers) follow()
  return reply
}

/** For a screen that stays open while another one changes where orders go. */
export function useAddressChanges(follow: () => void) {
  const onChange = useEffectEvent(follow)
  useEffect(() => {
    const follower = () => onChange()
    followers.add(follower)
    return () => void followers.delete(follower)
  }, [])
}
