import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeInUp, FadeOutUp } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { timerAction } from '../../../core/timers'
import { sayOnIos } from '../../../platform/say'
import { Touchable } from '../form/Touchable'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, radii, shadows, spacing } from '../tokens'
import { LiveRegion } from './LiveRegion'

export interface DropdownNotice {
  type: 'success' | 'error' | 'warn' | 'info'
  title: string
  message?: string
}

interface DropdownAlertProps {
  /**
   * The notice to show. A new object shows the alert again; `undefined` hides it without calling
   * `onClose`.
   */
  notice?: DropdownNotice
  /** How long a notice is shown, in ms. */
  closeInterval?: number
  /** Runs once for each notice, whether its time was up or the customer pressed it. */
  onClose?: (notice: DropdownNotice) => void
  onPress?: (notice: DropdownNotice) => void
}

/** A notice that drops down from the top of the screen and closes itself. */
export function DropdownAlert({
  notice,
  closeInterval = 3000,
  onClose,
  onPress,
}: DropdownAlertProps) {
  const insets = useSafeAreaInsets()
  const [closed, setClosed] = useState<DropdownNotice>()
  const shown = notice === closed ? undefined : notice

  function close(open: DropdownNotice) {
    setClosed(open)
    onClose?.(open)
  }
  const timeOut = useEffectEvent(close)
  useEffect(() => {
    if (shown) return timerAction(() => timeOut(shown), closeInterval)
  }, [shown, closeInterval])

  useEffect(() => {
    if (shown) sayOnIos([shown.title, shown.message].join(' '))
  }, [shown])

  return (
    <View pointerEvents="box-none" style={[styles.place, { top: insets.top + spacing[2] }]}>
      <LiveRegion accessibilityLiveRegion="assertive">
        {shown && (
          <Notice
            {...shown}
            onPress={() => {
              close(shown)
              onPress?.(shown)
            }}
          />
        )}
      </LiveRegion>
    </View>
  )
}

function Notice({ type, title, message, onPress }: DropdownNotice & { onPress: () => void }) {
  const { icon, color, background } = looks[type]
  return (
    <Animated.View
      entering={FadeInUp.duration(250)}
      exiting={FadeOutUp.duration(150)}
      style={styles.notice}
    >
      <Touchable onPress={onPress} style={[styles.alert, { backgroundColor: background }]}>
        <Icon name={icon} size={24} color={color} />
        <Typography variant="body2" style={[styles.text, { color }]}>
          <Typography variant="h4" style={{ color }}>
            {title}
          </Typography>
          {title && message && '\n'}
          {message}
        </Typography>
      </Touchable>
    </Animated.View>
  )
}

const looks = {
  success: { icon: 'check-circle', color: palette.success, background: palette.successBackground },
  error: { icon: 'alert-octagon', color: palette.error, background: palette.errorBackground },
  warn: { icon: 'alert-circle', color: palette.warning, background: palette.warningBackground },
  info: { icon: 'info', color: palette.info, background: palette.infoBackground },
} as const

const styles = StyleSheet.create({
  place: { position: 'absolute', left: spacing[4], right: spacing[4], zIndex: 1000 },
  notice: { alignItems: 'center' },
  alert: {
    flexDirection: 'row',
    gap: spacing[3],
    width: '100%',
    maxWidth: 550,
    padding: spacing[4],
    borderRadius: radii.lg,
    ...shadows[4],
  },
  text: { flex: 1 },
})
