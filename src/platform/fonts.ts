import { useFonts, type FontSource } from 'expo-font'

type FontFiles = Record<string, FontSource>

/** Phones have them on board and read them for the first screen: Android starts without one for a push. */
export const fetchFonts = async (_files: FontFiles): Promise<unknown> => undefined

/** Whether a text can be drawn: also without its font, when that cannot be had. */
export function useFontsAreReady(files: FontFiles): boolean {
  const [areLoaded, error] = useFonts(files)
  return areLoaded || error !== null
}
