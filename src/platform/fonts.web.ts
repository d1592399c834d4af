import type * as phone from './fonts'

/** A set, though the types keep it back. */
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

/** A browser draws a text in its font as soon as that is there. */
export const useFontsAreReady: typeof phone.useFontsAreReady = () => true
