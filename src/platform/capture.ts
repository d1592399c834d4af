import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import type Svg from 'react-native-svg'

interface PictureSize {
  /** In pixels. */
  width: number
  height: number
}

/** The drawing as a JPEG in Base64. */
export async function captureDrawing(drawing: Svg, size: PictureSize): Promise<string> {
  const png = await new Promise<string>((resolve) => drawing.toDataURL(resolve, size))
  const picture = await ImageManipulator.manipulate(`data:image/png;base64,${png}`).renderAsync()
  const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })
  picture.release()
  const file = new File(uri)
  const jpeg = await file.base64()
  file.delete()
  return jpeg
}
