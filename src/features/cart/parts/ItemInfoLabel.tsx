import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'

interface ItemInfoLabelProps {
  label?: string
  style?: StyleProp<ViewStyle>
}

/** Tells why a row has no quantity buttons. */
export function ItemInfoLabel({ label = '', style }: ItemInfoLabelProps) {
  return (
    <View style={[styles.block, style]}>
      <Icon name="info" size={32} color={palette.gray[500]} />
      <Typography variant="strong" align="center" style={styles.label}>
        {label}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  label: { fontSize: 12, color: palette.gray[500] },
})
