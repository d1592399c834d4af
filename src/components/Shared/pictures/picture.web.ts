import { PixelRatio, type ImageRequireSource } from 'react-native'

/** What `require` gives for a picture in the browser, whatever its type says. */
interface BrowserPicture {
  uri: string
  width: number
  height: number
}

const density = Math.min(3, Math.ceil(PixelRatio.get()))

/**
 * The bundler only knows the file for density 1. This gives the name of the file for the density of
 * the screen.
 */
export function picture(source: ImageRequireSource): ImageRequireSource {
  const plain = source as unknown as BrowserPicture
  if (density === 1) return source
  const uri = plain.uri.replace(/\.(\w+)$/, `@${density}x.$1`)
  return { ...plain, uri } as unknown as ImageRequireSource
}
