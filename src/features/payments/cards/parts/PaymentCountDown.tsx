import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import { startBackgroundTimer } from '../backgroundTimer'

const SECOND_MS = 1000

interface PaymentCountDownProps {
  /** In whole seconds. Later changes of this prop have no effect. */
  duration: number
  onCountDownFinished: () => void
  style?: StyleProp<ViewStyle>
}

/** The time that the customer has left to pay. */
export function PaymentCountDown({ duration, onCountDownFinished, style }: PaymentCountDownProps) {
  const strings = useStrings()
  return (
    <View style={[styles.block, style]}>
      <Typography variant="body2" align="center" style={styles.title}>
        {strings.pleasePayWithIn}
      </Typography>
      <CountDownTimer duration={duration} onFinish={onCountDownFinished} />
    </View>
  )
}

interface CountDownTimerProps {
  duration?: number
  onFinish: () => void
  style?: StyleProp<ViewStyle>
}

/** Minutes and seconds down to zero. */
export function CountDownTimer({ duration = 0, onFinish, style }: CountDownTimerProps) {
  const [secondsLeft, setSecondsLeft] = useState(duration)
  const isRunning = secondsLeft > 0
  const finish = useEffectEvent(onFinish)

  useEffect(() => {
    if (!isRunning) return finish()
    return startBackgroundTimer(() => setSecondsLeft((left) => Math.max(0, left - 1)), SECOND_MS)
  }, [isRunning])

  const minutes = twoDigits(Math.floor(secondsLeft / 60) % 60)
  const seconds = twoDigits(secondsLeft % 60)
  return (
    <View
      accessible
      accessibilityRole="timer"
      accessibilityLabel={`${minutes}:${seconds}`}
      style={[styles.timer, style]}
    >
      <Digits text={minutes} />
      <Typography style={styles.colon}>:</Typography>
      <Digits text={seconds} />
    </View>
  )
}

const twoDigits = (value: number) => String(value).padStart(2, '0')

const Digits = ({ text }: { text: string }) =>
  [...text].map((digit, place) => (
    <View key={place} style={styles.box}>
      <Typography style={styles.digit}>{digit}</Typography>
    </View>
  ))

const styles = StyleSheet.create({
  block: {
    paddingVertical: spacing[3],
    gap: spacing[2],
    backgroundColor: palette.white,
    borderBottomWidth: 8,
    borderBottomColor: palette.background,
  },
  title: { color: palette.gray[500] },
  timer: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: spacing[1] },
  box: {
    minWidth: 44,
    paddingVertical: spacing[1.5],
    alignItems: 'center',
    borderRadius: radii.md,
    backgroundColor: palette.darkGreen,
  },
  digit: { fontFamily: fonts.bold, fontSize: 24, color: palette.white },
  colon: { fontFamily: fonts.bold, fontSize: 24, color: palette.gray[800] },
})
