import { loadAsync, useFonts, type FontSource } from 'expo-font'

type FontFiles = Record<string, FontSource>

export const loadFonts = (files: FontFiles): Promise<unknown> => loadAsync(files)

/** Whether a text can be drawn: also without its font, when that cannot be had. */
export function useFontsAreReady(files: FontFiles): boolean {
  const [areLoaded, error] = useFonts(files)
  return areLoaded || error !== null
}
