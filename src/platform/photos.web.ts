import type * as phone from './photos'
import { record } from './recorder'

/** The browser saves a picture as a download. */
export const savePhoto: typeof phone.savePhoto = async ({ fileName, content, album }) => {
  // Fails like a phone when the text is no Base64.
  globalThis.atob(content)
  record('photos', 'savePhoto', fileName, album)
  if (!globalThis.document) return
  const link = document.createElement('a')
  link.href = `data:image/${fileName.endsWith('.png') ? 'png' : 'jpeg'};base64,${content}`
  link.download = fileName
  link.click()
}

export const jpegOf: typeof phone.jpegOf = async (png) => {
  const picture = new Image()
  picture.src = `data:image/png;base64,${png}`
  await picture.decode()
  const canvas = document.createElement('canvas')
  canvas.width = picture.width
  canvas.height = picture.height
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1] ?? ''
}
