import { File, Paths } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { Album, Asset } from 'expo-media-library'

import { hasPhotoAccess } from './photoPermission'

interface NewPhoto {
  fileName: string
  /** The picture itself in Base64. */
  content: string
  album: string
}

/** Puts a picture into the photo library; fails with the system's reason. */
export async function savePhoto({ fileName, content, album }: NewPhoto): Promise<void> {
  const file = new File(Paths.cache, fileName)
  file.write(content, { encoding: 'base64' })
  // Who may only add pictures sees no albums.
  const isAlbumSeen = await hasPhotoAccess('full')
  const known = isAlbumSeen ? await Album.get(album) : null
  if (!isAlbumSeen || known) await Asset.create(file.uri, known ?? undefined)
  else await Album.create(album, [file.uri])
  file.delete()
}

/** A PNG as a JPEG, both in Base64. */
export async function jpegOf(png: string): Promise<string> {
  const picture = await ImageManipulator.manipulate(`data:image/png;base64,${png}`).renderAsync()
  const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })
  picture.release()
  const file = new File(uri)
  const jpeg = await file.base64()
  file.delete()
  return jpeg
}
