import * as DocumentPicker from 'expo-document-picker'
import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker'

import { Alert } from './alert'
import { deviceOs } from './device'

/** A copy of what the customer picked. It stays on the device until `takeContent` or `discard`. */
export interface PickedFile {
  uri: string
  name: string
  /** The MIME type, empty when the system does not know it. */
  type: string
  /** In bytes. */
  size: number
}

/** As long as iOS takes to put a page of its own away. */
const LEAVING_MS = 600

/**
 * What was picked, once the page of the system has gone. As long as iOS still shows it, no dialog of
 * the app can open, and one that closes would stay for ever and take all presses.
 */
async function picked<Result>(picking: Promise<Result>): Promise<Result> {
  try {
    return await picking
  } finally {
    if (deviceOs() === 'ios') await new Promise((resolve) => setTimeout(resolve, LEAVING_MS))
  }
}

/** One file of the given MIME types, or nothing when the customer goes back. */
export async function pickFile(types: string[]): Promise<PickedFile | undefined> {
  const { assets } = await picked(DocumentPicker.getDocumentAsync({ type: types }))
  return assets?.[0] && pickedFrom(assets[0])
}

const photoOptions: ImagePickerOptions = {
  mediaTypes: 'images',
  // An iPhone keeps its photos as HEIC, which hardly anybody else reads.
  preferredAssetRepresentationMode:
    ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
}

/** One photo of the library, or nothing when the customer goes back. Needs no permission. */
export const pickPhoto = async (): Promise<PickedFile | undefined> =>
  photoOf(await picked(ImagePicker.launchImageLibraryAsync(photoOptions)))

export interface PhotoTexts {
  title: string
  camera: string
  library: string
  cancel: string
  /** What to do when the camera may not be used. */
  cameraRefused: string
}

/** Lets the customer choose between the camera and the library; nothing when they go back. */
export const selectPhoto = (texts: PhotoTexts) =>
  new Promise<PickedFile | undefined>((resolve) => {
    const goBack = () => resolve(undefined)
    Alert.alert(
      texts.title,
      undefined,
      [
        { text: texts.camera, onPress: () => resolve(takePhoto(texts)) },
        { text: texts.library, onPress: () => resolve(pickPhoto()) },
        { text: texts.cancel, style: 'cancel', onPress: goBack },
      ],
      { cancelable: true, onDismiss: goBack },
    )
  })

async function takePhoto({ cameraRefused }: PhotoTexts) {
  const { granted } = await ImagePicker.requestCameraPermissionsAsync()
  if (granted) return photoOf(await picked(ImagePicker.launchCameraAsync(photoOptions)))
  Alert.alert(cameraRefused)
}

const photoOf = ({ assets }: ImagePickerResult) =>
  assets?.[0] && pickedFrom({ ...assets[0], name: assets[0].fileName, size: assets[0].fileSize })

interface Asset {
  uri: string
  name?: string | null
  mimeType?: string
  size?: number
}

const pickedFrom = ({ uri, name, mimeType, size }: Asset): PickedFile => ({
  uri,
  name: name ?? '',
  type: mimeType ?? '',
  size: size ?? new File(uri).size,
})

export interface ShrinkOptions {
  /** Neither side gets longer than this, in pixels. */
  longestSide: number
  /** From 0 to 1. */
  quality: number
}

/** A smaller JPEG in place of the photo, which is deleted. Fails when it is no picture. */
export async function shrinkPhoto(
  photo: PickedFile,
  { longestSide, quality }: ShrinkOptions,
): Promise<PickedFile> {
  const whole = await ImageManipulator.manipulate(photo.uri).renderAsync()
  const { width, height } = whole
  const scale = Math.min(1, longestSide / Math.max(width, height))
  const small = await ImageManipulator.manipulate(whole)
    .resize({ width: Math.round(width * scale), height: Math.round(height * scale) })
    .renderAsync()
  // A photo fills 50 MB of memory: several at once must not wait for the garbage collector.
  whole.release()
  const { uri } = await small.saveAsync({ format: SaveFormat.JPEG, compress: quality })
  small.release()
  new File(photo.uri).delete()
  return { ...photo, uri, type: 'image/jpeg', size: new File(uri).size }
}

/** Deletes the copy: documents are not left on the device. A full one may have deleted it already. */
export function discard({ uri }: PickedFile) {
  const file = new File(uri)
  if (file.exists) file.delete()
}

/** What is in the file, in Base64, while its copy is deleted. */
export async function takeContent({ uri }: PickedFile): Promise<string> {
  const file = new File(uri)
  const content = await file.base64()
  file.delete()
  return content
}
