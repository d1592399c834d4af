import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { palette } from '../../../components/Shared/tokens'

interface CheckCircleIconProps {
  checked?: boolean
  isDisable?: boolean
  style?: StyleProp<ViewStyle>
}

/** The tick of a row: a filled circle when checked, else an empty one. */
export function CheckCircleIcon({ checked = false, isDisable, style }: CheckCircleIconProps) {
  if (!checked) return <View style={[styles.circle, isDisable && styles.disabled, style]} />
  return (
    <View style={style}>
      {isDisable ? (
        <Icon name="check-circle" size={20} color={palette.gray[400]} />
      ) : (
        <Image source={images.icon.checkCircle3} accessible={false} style={styles.tick} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: 20,
    height: 20,
    borderWidth: 1.5,
    borderRadius: 10,
    borderColor: palette.gray[400],
    backgroundColor: palette.white,
  },
  disabled: { borderColor: palette.white, backgroundColor: 'transparent' },
  tick: { width: 19, height: 19 },
})
