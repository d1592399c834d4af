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
  /** What lies at the pin. */
  address?: string
  pinImage?: ImageSourcePropType
  /** Height of the pin; its tip marks the middle of the map. */
  pinIconSize?: number
  pinStyle?: StyleProp<ViewStyle>
  enableAddressTooltip?: boolean
  addressTooltipStyle?: StyleProp<ViewStyle>
  /** From the tip of the pin up to the tooltip. */
  addressTooltipBottomDistanceFromPin?: number
}

/** Of the pin's height, from its upper edge: below the tip there is a shadow. */
const TIP = 0.9

/** Stands fixed over the middle of a map. */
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
