export interface MapRegion {
  latitude: number
  longitude: number
  latitudeDelta: number
  longitudeDelta: number
}

/** A map that has found no place yet reports this latitude. */
const UNSET_LATITUDE = 6.361109013662547e-15

export function isRegionValid(region?: Partial<MapRegion> | null): region is MapRegion {
  if (!region) return false
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region
  return (
    [latitude, longitude, latitudeDelta, longitudeDelta].every(
      (value) => typeof value === 'number',
    ) &&
    latitude !== UNSET_LATITUDE &&
    longitude !== 0
  )
}
