import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native'

import type { MapRegion } from '../../core/mapRegion'
import { LocationMapView } from './LocationMapView'

interface StaticLocationMapProps {
  /** Where the map stands from the start. */
  location: MapRegion
  pinImage?: ImageSourcePropType
  style?: StyleProp<ViewStyle>
}

/** A still map whose pin points at its middle. */
export const StaticLocationMap = ({ location, ...map }: StaticLocationMapProps) => (
  <LocationMapView mapViewOnly initialRegion={location} {...map} />
)
