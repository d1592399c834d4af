import type { ImageStyle, StyleProp } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { usePictureRatio } from '../../usePictureRatio'

interface MeasuredImageProps {
  uri: string
  style?: StyleProp<ImageStyle>
}

/** A picture in its own proportions. It is not drawn until they are known. */
export function MeasuredImage({ uri, style }: MeasuredImageProps) {
  const aspectRatio = usePictureRatio(uri)
  if (!aspectRatio) return null
  return <RemoteImage uri={uri} style={[{ width: '100%', aspectRatio }, style]} />
}
