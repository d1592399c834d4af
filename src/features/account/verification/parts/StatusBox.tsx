import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'

interface StatusBoxProps {
  picture: ImageSourcePropType
  text: string
  isWrong?: boolean
}

/** The status of the verification, as one sentence. */
export const StatusBox = ({ picture, text, isWrong = false }: StatusBoxProps) => (
  <View style={[styles.box, isWrong && styles.wrong]}>
    <Image source={picture} accessible={false} style={styles.picture} />
    <Typography variant="title3" style={[styles.text, isWrong && styles.wrongText]}>
      {text}
    </Typography>
  </View>
)

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.primaryBackground,
  },
  wrong: { backgroundColor: palette.errorBackground },
  picture: { width: 20, height: 20 },
  text: { flex: 1, color: palette.gray[800] },
  wrongText: { color: palette.error },
})
