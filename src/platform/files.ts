import * as DocumentPicker from 'expo-document-picker'
import { Directory, File, Paths } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker'

import { Alert } from './alert'
import { deviceOs } from './device'
import { persistStorage } from './keyValueStore'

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
  return assets?.[0] && asJpeg(pickedFrom(assets[0]))
}

const photoOptions: ImagePickerOptions = {
  mediaTypes: 'images',
  // An iPhone then hands them over as JPEG by itself.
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
  if (!granted) {
    Alert.alert(cameraRefused)
    return
  }
  persistStorage.setItem(CAMERA_OPENED, String(Date.now()))
  try {
    return photoOf(await picked(ImagePicker.launchCameraAsync(photoOptions)))
  } finally {
    persistStorage.removeItem(CAMERA_OPENED)
  }
}

/** Until the camera is allowed, Android's web pages offer files alone; iPhones ask at that moment. */
export async function allowCameraInPages() {
  if (deviceOs() === 'android') await ImagePicker.requestCameraPermissionsAsync()
}

const CAMERA_OPENED = 'camera-opened'
/** After that the customer has other things in mind. */
const LOST_FOR_MS = 60 * 60 * 1000

/**
 * Android may drop the app to make room for the camera, and then tells nobody of the photo: the kit
 * remembers what it has asked for only when the system closes the app in order. It lies where the
 * camera has put it.
 */
function lostPhoto() {
  const openedAt = Number(persistStorage.getItem(CAMERA_OPENED) ?? 0)
  const photos = new Directory(Paths.cache, 'ImagePicker')
  if (Date.now() - openedAt > LOST_FOR_MS || !photos.exists) return
  return photos
    .list()
    .filter((file) => file instanceof File)
    .find(({ size, lastModified }) => size > 0 && (lastModified ?? 0) >= openedAt)
}

/** Whether the customer has taken a photo for an app that was no longer there. */
export const hasLostPhoto = () => lostPhoto() !== undefined

/** That photo, once. */
export function takeLostPhoto(): PickedFile | undefined {
  const photo = lostPhoto()
  persistStorage.removeItem(CAMERA_OPENED)
  return photo && pickedFrom({ uri: photo.uri, name: photo.name, mimeType: 'image/jpeg' })
}

const photoOf = async ({ assets }: ImagePickerResult) =>
  assets?.[0] &&
  asJpeg(pickedFrom({ ...assets[0], name: assets[0].fileName, size: assets[0].fileSize }))

/**
 * Many phones keep their photos as HEIC, which hardly anybody else reads. One that the phone itself
 * cannot read stays as it is, for the form to refuse.
 */
async function asJpeg(file: PickedFile): Promise<PickedFile> {
  if (!/^image\/hei[cf]$/.test(file.type)) return file
  const name = file.name.replace(/\.hei[cf]$/i, '.jpg')
  const whole = { longestSide: Infinity, quality: 0.9 }
  return shrinkPhoto({ ...file, name }, whole).catch(() => file)
}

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
  // A photo fills 50 to 200 MB of memory: several at once must not wait for the garbage collector.
  const small = await ImageManipulator.manipulate(whole)
    .resize({ width: Math.round(width * scale), height: Math.round(height * scale) })
    .renderAsync()
    .finally(() => whole.release())
  const { uri } = await small
    .saveAsync({ format: SaveFormat.JPEG, compress: quality })
    .finally(() => small.release())
  discard(photo)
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
