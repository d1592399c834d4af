import { lazy, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'

import { useGalleryStore } from './galleryStore'

/** Bundled for development only. */
const Gallery = __DEV__
  ? lazy(async () => ({ default: (await import('./Gallery')).Gallery }))
  : () => null

/** Draws the gallery over the app while it is open. */
export function GalleryDoor() {
  const isOpen = useGalleryStore((state) => state.isOpen)
  if (!isOpen) return null
  return (
    <View style={StyleSheet.absoluteFill}>
      <Suspense>
        <Gallery />
      </Suspense>
    </View>
  )
}
