import { StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface SectionErrorTextProps {
  message: string
  onTryAgain?: () => void
}

/** Shown in a section whose content could not be loaded. */
export function SectionErrorText({ message, onTryAgain }: SectionErrorTextProps) {
  const strings = useStrings()
  useSaid(message)
  return (
    <View style={styles.row}>
      <Typography variant="body2" style={styles.text}>
        {message}
      </Typography>
      {onTryAgain && (
        <Button
          variant="white"
          label={strings.tryAgain}
          onPress={onTryAgain}
          style={styles.button}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    marginHorizontal: spacing[4],
  },
  text: { flex: 1, color: palette.error },
  button: { minWidth: 120, minHeight: 44 },
})
