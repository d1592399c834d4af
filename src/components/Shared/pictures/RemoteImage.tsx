import { Image, type ImageContentFit, type ImageProps } from 'expo-image'
import { StyleSheet, type ImageStyle } from 'react-native'

import { buildImageUrlFromCloudinary, type ImageSize } from '../../../core/imageAddresses'

const FADE_MS = 150

export interface RemoteImageProps extends Pick<ImageProps, 'alt' | 'priority' | 'style'> {
  uri?: string | null
  /** Asks the image server for this size, in pixels, instead of the one in the address. */
  size?: ImageSize
  /** Gives the white background of a photo the colour of the tray behind it. */
  onTray?: boolean
  /** How the picture fills its box. */
  contentFit?: ImageContentFit
  /** How long the picture takes to fade in, in ms. */
  transition?: number
  onLoad?: () => void
  onError?: () => void
}

/** A picture from the image server. Its style reserves the space, so that nothing jumps. */
export function RemoteImage({
  uri,
  size,
  onTray = false,
  style,
  alt,
  onLoad,
  ...image
}: RemoteImageProps) {
  const address = size ? buildImageUrlFromCloudinary(uri, size) : uri
  return (
    <Image
      contentFit="contain"
      transition={FADE_MS}
      accessible={Boolean(alt)}
      {...image}
      onLoad={() => onLoad?.()}
      alt={alt ?? ''}
      source={address || undefined}
      recyclingKey={address || undefined}
      style={[style, onTray && styles.onTray]}
    />
  )
}

const styles = StyleSheet.create({
  // The picture is drawn as a view, which can blend, but the types of image styles lack
  // `mixBlendMode`.
  onTray: { mixBlendMode: 'multiply' } as ImageStyle,
})
