import type { ImageRequireSource } from 'react-native'

/** A packaged picture; the phone picks the file that fits its screen by itself. */
export const picture = (source: ImageRequireSource) => source
