import * as Location from 'expo-location'

import { EXACT_M, positionOf, type Position } from './position'

/**
 * Asks the customer for permission unless they have given it already. True when the app may know
 * the position.
 */
export async function askForLocation(): Promise<boolean> {
  const answered = await Location.getForegroundPermissionsAsync()
  if (answered.granted) return true
  return (await Location.requestForegroundPermissionsAsync()).granted
}

const FRESH_MS = 60_000
const PATIENCE_MS = 10_000
const ATTEMPTS = 2

/** Where the device is, or nothing when it cannot tell. */
export async function findPosition(): Promise<Position | undefined> {
  try {
    const known = await Location.getLastKnownPositionAsync({
      maxAge: FRESH_MS,
      requiredAccuracy: EXACT_M,
    })
    if (known) return positionOf(known.coords)
    for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
      const found = await Promise.race([Location.getCurrentPositionAsync(), timeOut()])
      if (found) return positionOf(found.coords)
    }
  } catch {
    // The position is switched off or out of reach: the map starts elsewhere.
  }
  return undefined
}

const timeOut = () => new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE_MS))
