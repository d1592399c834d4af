import { useFonts, type FontSource } from 'expo-font'

type FontFiles = Record<string, FontSource>

/**
 * Downloads the fonts in browsers. In the phone app they are included, and `useFontsAreReady` reads
 * them for the first screen. Not earlier: for a push, Android starts the app without any screen.
 */
export const fetchFonts = async (_files: FontFiles): Promise<unknown> => undefined

/**
 * Whether texts can be drawn. Also true when a font cannot be read: the system's font takes its
 * place.
 */
export function useFontsAreReady(files: FontFiles): boolean {
  const [areLoaded, error] = useFonts(files)
  return areLoaded || error !== null
}
