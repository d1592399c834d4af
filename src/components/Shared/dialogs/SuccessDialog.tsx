import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { timerAction } from '../../../core/timers'
import { sayOnIos } from '../../../platform/say'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

export interface SuccessDialogHandle {
  setVisible: (isVisible: boolean) => void
  closeDialog: () => void
}

interface SuccessDialogProps {
  text: string
  ref: Ref<SuccessDialogHandle>
}

const SHOWN_MS = 2000

/**
 * Shows for two seconds that something was copied or done. The parent opens it through its `ref`.
 */
export function SuccessDialog({ text, ref }: SuccessDialogProps) {
  const { width, height } = useWindowDimensions()
  const place = useRef<View>(null)
  const [placeTop, setPlaceTop] = useState(0)
  const [isVisible, setVisible] = useState(false)
  useImperativeHandle(ref, () => ({ setVisible, closeDialog: () => setVisible(false) }), [])

  const say = useEffectEvent(() => sayOnIos(text))
  useEffect(() => {
    if (!isVisible) return
    say()
    return timerAction(() => setVisible(false), SHOWN_MS)
  }, [isVisible])

  const isMiddling = width >= 500 && width <= 600
  const top = Math.max(0, height / 2 - (isMiddling ? 100 : 200))
  return (
    <View
      ref={place}
      pointerEvents="none"
      accessibilityLiveRegion="polite"
      // `placeTop` keeps the message at the same place on the screen, whatever header is above it.
      onLayout={() => place.current?.measureInWindow((_x, y) => setPlaceTop(y))}
      style={styles.place}
    >
      {isVisible && (
        <View style={[styles.block, { top: top - placeTop }]}>
          <Icon name="check-circle" size={38} color={palette.white} />
          <Typography variant="body3" align="center" style={styles.text}>
            {text}
          </Typography>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, zIndex: 1000 },
  block: {
    position: 'absolute',
    left: `${(2 / 9) * 100}%`,
    right: `${(2 / 9) * 100}%`,
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[4],
    borderRadius: 5,
    backgroundColor: '#1E1D1D',
  },
  text: { color: palette.white, fontSize: 18 },
})
