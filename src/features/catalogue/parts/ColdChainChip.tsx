import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { BaseText } from '../../../components/Shared/BaseText'
import { images } from '../../../components/Shared/images'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface ColdChainChipProps {
  size?: 'small' | 'large'
  style?: StyleProp<ViewStyle>
}

/** Tells that a product travels in the cooled van. */
export function ColdChainChip({ size = 'small', style }: ColdChainChipProps) {
  const strings = useStrings()
  const isLarge = size === 'large'
  return (
    <View style={[styles.chip, isLarge && styles.largeChip, style]}>
      <Image
        source={images.icon.coldChainCar}
        resizeMode="contain"
        style={isLarge ? styles.largeIcon : styles.icon}
      />
      <BaseText numberOfLines={1} style={[styles.text, isLarge && styles.largeText]}>
        {strings.temperatureControlled}
      </BaseText>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing[1],
    paddingHorizontal: spacing[1.5],
    paddingVertical: spacing[0.5],
    borderRadius: radii.sm,
    backgroundColor: palette.infoBackground,
  },
  largeChip: {
    alignSelf: 'stretch',
    gap: spacing[2],
    paddingHorizontal: spacing[3],
    paddingVertical: spacing[2],
    borderRadius: radii.md,
  },
  icon: { width: 14, height: 14 },
  largeIcon: { width: 20, height: 20 },
  text: { flexShrink: 1, fontSize: 10, color: palette.info },
  largeText: { fontSize: 14 },
})
