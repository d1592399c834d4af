import { useEffect, useImperativeHandle, useState, type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'

export interface SuccessDialogHandle {
  setVisible: (isVisible: boolean) => void
  closeDialog: () => void
}

interface SuccessDialogProps {
  text: string
  ref: Ref<SuccessDialogHandle>
}

const SHOWN_MS = 2000

/** Says for two seconds that something was copied or done; its owner shows it by its handle. */
export function SuccessDialog({ text, ref }: SuccessDialogProps) {
  const { width, height } = useWindowDimensions()
  const [isVisible, setVisible] = useState(false)
  useImperativeHandle(ref, () => ({ setVisible, closeDialog: () => setVisible(false) }), [])

  useEffect(() => {
    if (!isVisible) return
    const timer = setTimeout(() => setVisible(false), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [isVisible])

  if (!isVisible) return null
  const isMiddling = width >= 500 && width <= 600
  return (
    <View
      pointerEvents="none"
      accessibilityLiveRegion="polite"
      style={[styles.row, { top: Math.max(0, height / 2 - (isMiddling ? 100 : 200)) }]}
    >
      <View style={styles.block}>
        <Icon name="check-circle" size={38} color={palette.white} />
        <Typography variant="body3" align="center" style={styles.text}>
          {text}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: `${(2 / 9) * 100}%`,
    right: `${(2 / 9) * 100}%`,
    zIndex: 1000,
  },
  block: {
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[4],
    borderRadius: radii.md,
    backgroundColor: '#1E1D1D',
  },
  text: { color: palette.white, fontSize: 18 },
})
