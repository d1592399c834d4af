import type { ViewStyle } from 'react-native'

/** The browser has the style under its final name, which the phones' types do not know yet. */
export const gradient = (image: string) => ({ backgroundImage: image }) as ViewStyle
