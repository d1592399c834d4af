import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

interface CustomerTypeCardProps {
  title: string
  description: string
  imageUri: string
  /** Enlarges or reduces the text and the picture. */
  scale: number
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** One kind of customer to register as. The whole card is a button. */
export function CustomerTypeCard({
  title,
  description,
  imageUri,
  scale,
  onPress,
  style,
}: CustomerTypeCardProps) {
  const pictureSize = 120 * scale
  return (
    <Touchable onPress={onPress} style={[styles.card, style]}>
      <View style={styles.texts}>
        <Typography variant="h2" style={[styles.title, { fontSize: 20 * scale }]}>
          {title}
        </Typography>
        <Typography variant="body1" style={[styles.description, { fontSize: 12 * scale }]}>
          {description}
        </Typography>
      </View>
      <RemoteImage uri={imageUri} style={{ width: pictureSize, height: pictureSize }} />
      <Icon name="chevron-right" size={32 * scale} color={palette.gray[500]} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[1],
    padding: spacing[3],
    borderRadius: radii.xl,
  },
  texts: { flex: 1, gap: spacing[1] },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[700] },
})
