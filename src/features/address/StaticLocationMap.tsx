import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import type { MapRegion } from '../../core/mapRegion'
import { MapView } from '../../platform/map'

interface StaticLocationMapProps {
  /** Where the map stands from the start. */
  location: MapRegion
  pinImage?: ImageSourcePropType
  style?: StyleProp<ViewStyle>
}

/** A still map whose pin points at its middle. */
export function StaticLocationMap({
  location,
  pinImage = images.icon.mapMarker,
  style,
}: StaticLocationMapProps) {
  return (
    <View style={style}>
      <MapView isStill initialRegion={location} style={StyleSheet.absoluteFill} />
      <View style={styles.pinPlace}>
        <Image source={pinImage} accessible={false} style={styles.pin} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  pinPlace: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '50%',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  pin: { width: 34, height: 44, resizeMode: 'contain' },
})
