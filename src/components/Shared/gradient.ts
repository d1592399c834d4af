import { Platform, type ViewStyle } from 'react-native'

/** A ground that runs from colour to colour, written as in CSS. */
export const gradient = (image: string): ViewStyle =>
  Platform.select({
    // The browser build knows it by its own name, which the phone's types don't have.
    web: { backgroundImage: image } as ViewStyle,
    default: { experimental_backgroundImage: image },
  })
