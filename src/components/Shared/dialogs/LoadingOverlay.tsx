import { useEffect, useState } from 'react'
import { Animated, Platform, StyleSheet, View } from 'react-native'

import { Spinner } from '../page/Spinner'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'

interface LoadingOverlayProps {
  visible: boolean
  text?: string
  /** How long the overlay takes to fade in, and to fade out, in ms. */
  fadeDuration?: number
  /** How dark the background is, from 0 to 1. */
  opacity?: number
}

/** Covers its parent while something loads. Dialogs lie above it and can still be pressed. */
export function LoadingOverlay({
  visible,
  text = 'Loading data...',
  fadeDuration = 100,
  opacity = 0.3,
}: LoadingOverlayProps) {
  const [fade] = useState(() => new Animated.Value(visible ? 1 : 0))
  const [isFadedOut, setIsFadedOut] = useState(!visible)
  if (visible && isFadedOut) setIsFadedOut(false)

  useEffect(() => {
    const change = Animated.timing(fade, {
      toValue: visible ? 1 : 0,
      duration: fadeDuration,
      useNativeDriver: Platform.OS !== 'web',
    })
    change.start(({ finished }) => {
      if (finished && !visible) setIsFadedOut(true)
    })
    return () => change.stop()
  }, [fade, fadeDuration, visible])

  if (isFadedOut && !visible) return <View pointerEvents="none" />

  return (
    <Animated.View style={[styles.overlay, { opacity: fade }]} testID="loading-overlay">
      <View style={[StyleSheet.absoluteFill, styles.ground, { opacity }]} />
      <View style={styles.plate}>
        <Spinner size="large" {...(text !== '' && { accessibilityLabel: text })} />
        {text !== '' && <Typography style={styles.text}>{text}</Typography>}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 1_000_000,
    elevation: 1_000_000,
    alignItems: 'center',
    justifyContent: 'center',
    // In a browser, a double click would select the text of the whole page.
    userSelect: 'none',
  },
  ground: { backgroundColor: palette.black },
  plate: {
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  text: { color: palette.gray[800] },
})
