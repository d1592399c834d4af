import { File, Paths } from 'expo-file-system'
import { Album, Asset } from 'expo-media-library'

import { areAlbumsSeen } from './photoPermission'

interface NewPhoto {
  fileName: string
  /** The picture itself in Base64. */
  content: string
  album: string
}

/** Puts a picture into the photo library; fails with the system's reason. */
export async function savePhoto({ fileName, content, album }: NewPhoto): Promise<void> {
  const file = new File(Paths.cache, fileName)
  try {
    file.write(content, { encoding: 'base64' })
    const isAlbumSeen = await areAlbumsSeen()
    const known = isAlbumSeen ? await Album.get(album) : null
    if (!isAlbumSeen || known) await Asset.create(file.uri, known ?? undefined)
    else await Album.create(album, [file.uri])
  } finally {
    if (file.exists) file.delete()
  }
}
