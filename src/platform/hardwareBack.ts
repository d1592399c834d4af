import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/**
 * Offers each press of Android's back button to `takePress`, which says whether it took it. Whoever
 * came last is asked first. A browser's own Back is offered, too; it leaves the app by itself.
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

/** Only the browser has a button to stand in for the real one. */
export const pressHardwareBack = () => false
