import type { CSSProperties } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'

import { buildImageUrlFromCloudinary } from '../../../core/imageAddresses'
import type { RemoteImageProps } from './RemoteImage'

const FADE_MS = 150

/**
 * Uses the browser's own `img`: expo-image would draw each picture three times before it shows,
 * which is too slow in a scrolled list.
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
          // A new element for each address, so that the former picture is not shown while the next
          // one loads.
          key={address}
          src={address}
          alt={alt}
          loading="lazy"
          // Otherwise a mouse would drag a copy of the picture instead of the list around it.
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

/** Changes the element directly, because a state in React would draw the picture once more. */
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
