import { StyleSheet, View } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { numberWithCommaFormat } from '../../../../core/money'
import { useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'

interface InCompleteContentProps {
  imageUri: string
  /** The amount that the customer spent, in baht. */
  inProgressValue: number
}

/** Shown after a campaign whose goal the customer did not reach. */
export function InCompleteContent({ imageUri, inProgressValue }: InCompleteContentProps) {
  const { title, description, subDescription } = useStrings().coinContentEnded
  return (
    <View style={styles.panel}>
      <RemoteImage uri={imageUri} style={styles.picture} />
      <Typography variant="h6" align="center" accessibilityRole="header" style={styles.title}>
        {title}
      </Typography>
      <Typography variant="body2" align="center" style={styles.text}>
        {description}
      </Typography>
      <Typography variant="h4" align="center" style={styles.title}>
        {fillText(subDescription, { values: numberWithCommaFormat(inProgressValue) })}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.backgroundLightGray,
  },
  picture: { width: '80%', maxWidth: 320, aspectRatio: 1.18 },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[500] },
})
