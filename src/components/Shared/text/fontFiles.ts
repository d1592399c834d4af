import { fonts, typographyTokens } from '../tokens'

/** The packaged fonts under the names that styles use; they are loaded before all else. */
export const fontFiles = {
  [fonts.regular]: require('@expo-google-fonts/noto-sans-thai/400Regular/NotoSansThai_400Regular.ttf'),
  [fonts.bold]: require('@expo-google-fonts/noto-sans-thai/700Bold/NotoSansThai_700Bold.ttf'),
  [typographyTokens.fontConfig.Prompt
    .regular]: require('@expo-google-fonts/prompt/400Regular/Prompt_400Regular.ttf'),
}
