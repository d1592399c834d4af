import { browserStorage } from './browserStorage'
import type * as phone from './location'

/**
 * A browser stands in a kitchen at Lumphini, so that its map opens where we deliver. A person or a
 * test puts it elsewhere: `localStorage.position = '13.72,100.53'`, or 'denied', or 'unavailable'.
 */
const position = () => browserStorage.getItem('position') ?? '13.7378,100.5432'

export const askForLocation: typeof phone.askForLocation = async () => position() !== 'denied'

export const findPosition: typeof phone.findPosition = async () => {
  const [latitude, longitude] = position().split(',').map(Number)
  return latitude && longitude ? { latitude, longitude } : undefined
}
