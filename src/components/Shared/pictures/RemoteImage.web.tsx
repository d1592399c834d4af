import type { CSSProperties } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'

import { buildImageUrlFromCloudinary } from '../../../core/imageAddresses'
import type { RemoteImageProps } from './RemoteImage'

const FADE_MS = 150

/**
 * The browser draws pictures by itself: expo-image would draw each one three times here before it
 * shows, which a scrolled list cannot afford.
 */
export function RemoteImage({
  uri,
  size,
  onTray = false,
  contentFit = 'contain',
  transition = FADE_MS,
  alt = '',
  onLoad,
  onError,
  style,
}: RemoteImageProps) {
  const address = size ? buildImageUrlFromCloudinary(uri, size) : uri
  return (
    <View style={[styles.frame, style as ViewStyle, onTray && styles.onTray]}>
      {address && (
        <img
          // Another picture must not show the last one until it is there.
          key={address}
          src={address}
          alt={alt}
          loading="lazy"
          // A mouse moves what the picture lies on, never a copy of it.
          draggable={false}
          decoding="async"
          onLoad={({ currentTarget }) => {
            appear(currentTarget)
            onLoad?.()
          }}
          onError={onError}
          style={{
            ...filling,
            objectFit: contentFit,
            ...(transition ? { opacity: 0, transition: `opacity ${transition}ms` } : undefined),
          }}
        />
      )}
    </View>
  )
}

/** Past React, which would draw the picture once more for it. */
function appear(image: HTMLImageElement) {
  image.style.opacity = '1'
}

const filling: CSSProperties = {
  position: 'absolute',
  top: 0,
  left: 0,
  width: '100%',
  height: '100%',
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  onTray: { mixBlendMode: 'multiply' },
})
