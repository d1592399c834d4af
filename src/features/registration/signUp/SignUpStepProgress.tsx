import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'

import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette } from '../../../components/Shared/tokens'
import { timerAction } from '../../../core/timers'

interface SignUpStepProgressProps {
  /** The filled share of the circle, from 0 to 1, before and after the animation. */
  animationValueStart: number
  animationValueEnd: number
  text: string
}

const SIZE = 40
const LINE = 4
const RADIUS = (SIZE - LINE) / 2
const LENGTH = 2 * Math.PI * RADIUS

const circle = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: LINE, fill: 'none' }

/** A circle that shows how much of the registration is done. */
export function SignUpStepProgress({
  animationValueStart,
  animationValueEnd,
  text,
}: SignUpStepProgressProps) {
  const [filled, setFilled] = useState(animationValueStart)

  useEffect(() => {
    if (filled < animationValueEnd) return timerAction(() => setFilled(filled + 0.03), 10)
  }, [filled, animationValueEnd])

  return (
    <View style={styles.progress}>
      <Svg width={SIZE} height={SIZE} style={styles.circle} aria-hidden>
        <Circle {...circle} stroke={palette.darkAquaSpring} />
        <Circle
          {...circle}
          stroke={palette.primary}
          strokeDasharray={`${Math.min(filled, 1) * LENGTH} ${LENGTH}`}
        />
      </Svg>
      <Typography style={styles.text}>{text}</Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  progress: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  // Turned so that the line begins at the top.
  circle: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  text: { fontFamily: fonts.bold, fontSize: 14, color: palette.gray[800] },
})
