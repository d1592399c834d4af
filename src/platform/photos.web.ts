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
