import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type Svg from 'react-native-svg'

import { deviceOs } from './device'

interface PictureSize {
  /** In pixels. */
  width: number
  height: number
}

/** The drawing as a JPEG in Base64. */
export async function captureDrawing(drawing: Svg, size: PictureSize): Promise<string> {
  // An iPhone always draws in the size that the drawing has on the screen, and would leave the rest
  // of a larger picture empty.
  const drawnSize = deviceOs() === 'ios' ? undefined : size
  const png = await new Promise<string>((resolve) => drawing.toDataURL(resolve, drawnSize))
  const picture = await ImageManipulator.manipulate(`data:image/png;base64,${png}`).renderAsync()
  const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })
  picture.release()
  const file = new File(uri)
  const jpeg = await file.base64()
  file.delete()
  return jpeg
}
