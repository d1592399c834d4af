import type { ViewStyle } from 'react-native'

/**
 * In browsers the style is called `backgroundImage`. This file can go once React Native drops the
 * prefix `experimental_`.
 */
export const gradient = (image: string) => ({ backgroundImage: image }) as ViewStyle
