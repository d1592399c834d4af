import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'

import { say } from '../../../platform/say'

/**
 * Has the screen reader say a text that appears after a while, such as the result of a search. Says
 * nothing while another screen is in front, or for an empty text.
 */
export function useSaid(text: string) {
  const navigation = useContext(NavigationContext)
  const tell = useEffectEvent(() => {
    if (text && (navigation?.isFocused() ?? true)) say(text)
  })
  useEffect(() => tell(), [text])
}
