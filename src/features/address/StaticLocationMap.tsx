import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native'

import type { MapRegion } from '../../core/mapRegion'
import { LocationMapView } from './LocationMapView'

interface StaticLocationMapProps {
  /** The region that the map shows. */
  location: MapRegion
  pinImage?: ImageSourcePropType
  style?: StyleProp<ViewStyle>
}

/** A still map with a pin at its centre. */
export const StaticLocationMap = ({ location, ...map }: StaticLocationMapProps) => (
  <LocationMapView mapViewOnly initialRegion={location} {...map} />
)
