import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { images } from '../../../components/Shared/images'
import type { MapRegion } from '../../../core/values'
import { MapView } from '../../../platform/map'

interface StaticLocationMapProps {
  location: MapRegion
  pinImage?: ImageSourcePropType
  pinStyle?: StyleProp<ViewStyle & ImageStyle>
  style?: StyleProp<ViewStyle>
}

/** A still map with a pin in its middle. */
export function StaticLocationMap({
  location,
  pinImage = images.icon.mapMarker,
  pinStyle,
  style,
}: StaticLocationMapProps) {
  return (
    <View style={style}>
      <MapView isStill initialRegion={location} style={styles.map} />
      <View style={[styles.pinPlace, pinStyle]}>
        <Image source={pinImage} accessible={false} style={[styles.pin, pinStyle]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  map: StyleSheet.absoluteFill,
  pinPlace: { position: 'absolute', alignSelf: 'center', pointerEvents: 'none' },
  pin: { width: 96, height: 120, resizeMode: 'contain' },
})
