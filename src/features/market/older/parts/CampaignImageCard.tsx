import { Image, StyleSheet } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { images } from '../../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'

interface CampaignImageCardProps {
  imageUrl?: string
  /** Read out by screen readers. */
  name?: string
  onPress: () => void
}

export function CampaignImageCard({ imageUrl, name, onPress }: CampaignImageCardProps) {
  return (
    <Touchable accessibilityLabel={name} onPress={onPress} style={styles.card}>
      {imageUrl ? (
        <RemoteImage uri={imageUrl} contentFit="cover" style={styles.picture} />
      ) : (
        <Image source={images.logo.morvellaShortGreen} resizeMode="center" style={styles.picture} />
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 280,
    height: 100,
    marginVertical: spacing[2],
    marginHorizontal: spacing[0.5],
    borderRadius: radii.lg,
    backgroundColor: palette.white,
    ...shadows[3],
  },
  picture: { width: '100%', height: '100%', borderRadius: radii.lg },
})
