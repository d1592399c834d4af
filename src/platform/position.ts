import type { Place } from './map'

/** In metres. Further off, the customer's house may lie outside the map that opens there. */
export const EXACT_M = 250

/** Where the device is. */
export interface Position extends Place {
  /** The device knows, or may tell, only the area. */
  isRough?: boolean
}

interface Coordinates extends Place {
  /** How far off the place may be, in metres. */
  accuracy: number | null
}

export const positionOf = ({ latitude, longitude, accuracy }: Coordinates): Position => ({
  latitude,
  longitude,
  isRough: Number(accuracy) > EXACT_M,
})
