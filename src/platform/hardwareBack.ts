import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/**
 * Calls `takePress` for each press of Android's back button. It returns true when it has used the
 * press. The latest listener is asked first. In browsers, `takePress` also gets each press of the
 * browser's Back, with `isBrowserBack`: return false to let it go back or leave the app as usual.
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
