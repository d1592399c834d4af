import type { ImageContentFit } from 'expo-image'
import type { ImageResizeMode } from 'react-native'

/** How pictures fill their box, by the names of React Native's own images. */
export const contentFits = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'none',
  repeat: 'none',
  none: 'none',
} as const satisfies Record<ImageResizeMode, ImageContentFit>
