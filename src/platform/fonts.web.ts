import type * as phone from './fonts'

/** `document.fonts` is a Set, but its type lacks `add`. */
const known = () => document.fonts as unknown as Set<FontFace>

export const fetchFonts: typeof phone.fetchFonts = (files) =>
  Promise.all(
    // In the browser, `require` gives a font's address.
    Object.entries(files).map(([family, address]) => {
      const face = new FontFace(family, `url("${address as string}")`)
      known().add(face)
      return face.load()
    }),
  )

/** Always true: a browser draws a text in its font as soon as the font has loaded. */
export const useFontsAreReady: typeof phone.useFontsAreReady = () => true
