import { useEffect, useState } from 'react'
import { Image } from 'react-native'

/** Width divided by height of a picture. Undefined until it has been measured, 0 if that failed. */
export function usePictureRatio(uri: string) {
  const [measured, setMeasured] = useState({ uri: '', ratio: 0 })

  useEffect(() => {
    if (!uri) return
    let isWanted = true
    const keep = (width = 0, height = 0) => {
      if (isWanted) setMeasured({ uri, ratio: width > 0 && height > 0 ? width / height : 0 })
    }
    Image.getSize(uri, keep, () => keep())
    return () => {
      isWanted = false
    }
  }, [uri])

  return measured.uri === uri ? measured.ratio : undefined
}
