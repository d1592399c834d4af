import { Image, type ImageProps } from 'react-native'

import { images } from './images'

interface AppLogoProps extends Omit<ImageProps, 'source'> {
  variant?: 'long' | 'short'
}

const sizes = {
  long: { width: 86, height: 16 },
  short: { width: 64, height: 64 },
}

const pictures = {
  long: images.logo.morvellaGreen,
  short: images.logo.morvellaShortGreen,
}

export function AppLogo({ variant = 'long', style, ...imageProps }: AppLogoProps) {
  return (
    <Image
      accessibilityRole="image"
      accessibilityLabel="Morvella"
      resizeMode="contain"
      {...imageProps}
      source={pictures[variant]}
      style={[sizes[variant], style]}
    />
  )
}
