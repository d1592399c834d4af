import { StyleSheet, View } from 'react-native'

import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { palette, radii } from '../../../components/Shared/tokens'

interface BrandLogoProps {
  uri?: string
  /** The width of the picture that is requested from the image server. */
  width: number
}

export function BrandLogo({ uri, width }: BrandLogoProps) {
  return (
    <View style={styles.frame}>
      <RemoteImage uri={uri} size={{ width }} style={styles.logo} />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    borderWidth: 1,
    borderColor: palette.separatedItem,
  },
  logo: { width: 36, height: 36 },
})
