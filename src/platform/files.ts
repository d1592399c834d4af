import * as DocumentPicker from 'expo-document-picker'
import { Directory, File, Paths } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker'
import { CodedError } from 'expo-modules-core'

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

/** The time that iOS needs to close a page of its own, such as the photo library. */
const LEAVING_MS = 600

/**
 * The result of a system page, once that page has closed. While iOS still shows it, no dialog of
 * the app can open.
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
  // With this, iPhones convert photos to JPEG themselves.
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

/** Until Android 9, the camera also needs permission to store photos. */
const STORAGE_REFUSED = 'ERR_USER_REJECTED_PERMISSIONS'

async function takePhoto({ cameraRefused }: PhotoTexts) {
  const { granted } = await ImagePicker.requestCameraPermissionsAsync()
  if (!granted) {
    Alert.alert(cameraRefused)
    return
  }
  persistStorage.setItem(CAMERA_OPENED, String(Date.now()))
  try {
    return photoOf(await picked(ImagePicker.launchCameraAsync(photoOptions)))
  } catch (error) {
    if (!(error instanceof CodedError) || error.code !== STORAGE_REFUSED) throw error
    Alert.alert(cameraRefused)
  } finally {
    persistStorage.removeItem(CAMERA_OPENED)
  }
}

/**
 * Asks for permission to use the camera on Android, where web pages otherwise offer only files.
 * iPhones ask by themselves when a page opens the camera.
 */
export async function allowCameraInPages() {
  if (deviceOs() === 'android') await ImagePicker.requestCameraPermissionsAsync()
}

const CAMERA_OPENED = 'camera-opened'
/** A lost photo that is older than this is no longer offered to the customer. */
const LOST_FOR_MS = 60 * 60 * 1000

/**
 * A photo that was taken while Android had closed the app to make room for the camera. It lies in
 * the cache folder of `expo-image-picker`, which remembers its request only when the system closes
 * the app in good order. Can go once `getPendingResultAsync` returns these photos, too.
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

/** Whether a photo was taken while Android had closed the app. */
export const hasLostPhoto = () => lostPhoto() !== undefined

/** The photo that was taken while Android had closed the app. A second call returns undefined. */
export function takeLostPhoto(): PickedFile | undefined {
  const photo = lostPhoto()
  persistStorage.removeItem(CAMERA_OPENED)
  return photo && pickedFrom({ uri: photo.uri, name: photo.name, mimeType: 'image/jpeg' })
}

export function discardLostPhoto() {
  const photo = takeLostPhoto()
  if (photo) discard(photo)
}

const photoOf = async ({ assets }: ImagePickerResult) =>
  assets?.[0] &&
  asJpeg(pickedFrom({ ...assets[0], name: assets[0].fileName, size: assets[0].fileSize }))

/**
 * Turns a HEIC photo into a JPEG. Many phones take HEIC photos, but few other systems read them. A
 * photo that the phone itself cannot read stays as it is, and the form refuses it.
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

/** Makes a smaller JPEG of the photo and deletes the photo. Fails when the file is no picture. */
export async function shrinkPhoto(
  photo: PickedFile,
  { longestSide, quality }: ShrinkOptions,
): Promise<PickedFile> {
  const whole = await ImageManipulator.manipulate(photo.uri).renderAsync()
  const { width, height } = whole
  const scale = Math.min(1, longestSide / Math.max(width, height))
  // A photo takes 50 to 200 MB of memory, so release each one at once: with several photos, the
  // garbage collector would come too late.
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

/**
 * Deletes the copy, so that no document stays on the device. A full device may have deleted it
 * already.
 */
export function discard({ uri }: PickedFile) {
  const file = new File(uri)
  if (file.exists) file.delete()
}

/** Returns the content of the file in Base64, and deletes the copy. */
export async function takeContent({ uri }: PickedFile): Promise<string> {
  const file = new File(uri)
  const content = await file.base64()
  file.delete()
  return content
}
