import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'

interface AddressDetailsProps {
  address?: string
  style?: StyleProp<ViewStyle>
}

/** An address, read-only. */
export function AddressDetails({ address = '', style }: AddressDetailsProps) {
  const strings = useStrings()
  return (
    <View style={[styles.block, style]}>
      <Typography variant="title3" style={styles.title}>
        {strings.address}
      </Typography>
      <Typography style={styles.address}>{address}</Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: spacing[1] },
  title: { color: palette.gray[800] },
  address: { color: palette.gray[500] },
})
