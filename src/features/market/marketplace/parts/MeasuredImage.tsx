import { useEffect, useState } from 'react'
import { Image, type ImageStyle, type StyleProp } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'

interface MeasuredImageProps {
  uri: string
  style?: StyleProp<ImageStyle>
}

/** A picture as high as its own sides ask for. There is nothing until they are known. */
export function MeasuredImage({ uri, style }: MeasuredImageProps) {
  const [measured, setMeasured] = useState({ uri: '', aspectRatio: 0 })

  useEffect(() => {
    let isWanted = true
    Image.getSize(
      uri,
      (width, height) => isWanted && setMeasured({ uri, aspectRatio: width / height }),
      () => {},
    )
    return () => {
      isWanted = false
    }
  }, [uri])

  const { aspectRatio } = measured
  if (measured.uri !== uri || !(aspectRatio > 0) || !Number.isFinite(aspectRatio)) return null
  return <RemoteImage uri={uri} style={[{ width: '100%', aspectRatio }, style]} />
}
