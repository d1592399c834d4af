import { StyleSheet } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'

export function SectionErrorText({ message }: { message: string }) {
  return (
    <Typography variant="body2" accessibilityLiveRegion="polite" style={styles.text}>
      {message}
    </Typography>
  )
}

const styles = StyleSheet.create({
  text: { marginHorizontal: spacing[4], color: palette.error },
})
