import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/**
 * Calls `takePress` for each press of Android's back button, the latest listener first. `takePress`
 * returns true when it has used the press. In browsers it also gets each press of the browser's
 * Back, with `isBrowserBack`: return false to let the browser go back as usual.
 */
export function useHardwareBack(
  takePress: (isBrowserBack: boolean) => boolean,
  isListening = true,
) {
  const take = useEffectEvent(takePress)
  useEffect(() => {
    if (!isListening) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => take(false))
    return () => listener.remove()
  }, [isListening])
}

/** Does nothing on phones, which have the real button. */
export const pressHardwareBack = () => false
