import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/**
 * Offers each press of Android's back button to `takePress`, which says whether it took it. Whoever
 * came last is asked first.
 */
export function useHardwareBack(takePress: () => boolean, isListening = true) {
  const take = useEffectEvent(takePress)
  useEffect(() => {
    if (!isListening) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => take())
    return () => listener.remove()
  }, [isListening])
}

/** Only the browser has a button to stand in for the real one. */
export const pressHardwareBack = () => false
