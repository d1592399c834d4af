import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { gradient } from '../pictures/gradient'
import { radii } from '../tokens'
import { PassingLight } from './PassingLight'

interface ShimmerProps {
  /** The shape and size of the content that is still loading. */
  style?: StyleProp<ViewStyle>
}

/** A grey block in the place of content that is on its way, with a light passing over it. */
export function Shimmer({ style }: ShimmerProps) {
  return (
    <View style={[styles.block, style]} aria-hidden>
      <PassingLight style={styles.light} />
    </View>
  )
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden', borderRadius: radii.sm, backgroundColor: '#ECEEF0' },
  light: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: '100%',
    ...gradient(
      'linear-gradient(90deg, rgba(255, 255, 255, 0), rgba(255, 255, 255, 0.7), rgba(255, 255, 255, 0))',
    ),
  },
})
