import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../components/Shared/tokens'

export interface MapPinProps {
  /** The address at the pin. */
  address?: string
  pinImage?: ImageSourcePropType
  /** The height of the pin, whose tip marks the centre of the map. */
  pinIconSize?: number
  pinStyle?: StyleProp<ViewStyle>
  enableAddressTooltip?: boolean
  addressTooltipStyle?: StyleProp<ViewStyle>
  /** The distance from the tip of the pin up to the tooltip. */
  addressTooltipBottomDistanceFromPin?: number
}

/** Where the tip is, as a part of the picture's height. Below the tip, the picture has a shadow. */
const TIP = 0.9

/** A pin that stays over the centre of a map while the map moves. */
export function MapPin({
  pinImage = images.icon.mapMarker,
  pinIconSize = 46,
  pinStyle,
  address = '',
  enableAddressTooltip = false,
  addressTooltipStyle,
  addressTooltipBottomDistanceFromPin = 100,
}: MapPinProps) {
  return (
    <View style={styles.layer}>
      <View style={[styles.pin, { marginTop: -TIP * pinIconSize }, pinStyle]}>
        <Image
          source={pinImage}
          accessible={false}
          style={[styles.image, { width: pinIconSize, height: pinIconSize }]}
        />
      </View>
      {enableAddressTooltip && address !== '' && (
        <View style={[styles.tooltipPlace, { marginBottom: addressTooltipBottomDistanceFromPin }]}>
          <View style={[styles.tooltip, addressTooltipStyle]}>
            <Typography variant="caption" align="center">
              {address}
            </Typography>
          </View>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pin: { position: 'absolute', top: '50%', alignSelf: 'center' },
  image: { resizeMode: 'contain' },
  tooltipPlace: { position: 'absolute', bottom: '50%', alignSelf: 'center' },
  tooltip: {
    maxWidth: 200,
    padding: spacing[3],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
    ...shadows[2],
  },
})
