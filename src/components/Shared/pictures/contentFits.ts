import type { ImageContentFit } from 'expo-image'
import type { ImageResizeMode } from 'react-native'

/** The `contentFit` for each `resizeMode` of React Native. */
export const contentFits = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'none',
  repeat: 'none',
  none: 'none',
} as const satisfies Record<ImageResizeMode, ImageContentFit>
