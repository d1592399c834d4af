import { readFileSync } from 'node:fs'

const fontFile = (file: string) =>
  readFileSync(require.resolve(`@expo-google-fonts/noto-sans-thai/${file}`)).toString('base64')

/**
 * The app's typeface for a drawing with words: a drawing that is shown as a picture sees no fonts
 * but its own, and not every machine has a Thai one.
 */
export const fontFace = (weight: 400 | 700) => `<style>@font-face { font-family: 'Noto Sans Thai';
  font-weight: ${weight}; src: url(data:font/ttf;base64,${
    weight === 700
      ? fontFile('700Bold/NotoSansThai_700Bold.ttf')
      : fontFile('400Regular/NotoSansThai_400Regular.ttf')
  }) }</style>`
