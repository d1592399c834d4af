import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { ThumbnailCard } from '../../../../components/Shared/pictures/ThumbnailCard'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'

interface OrderItemRowProps {
  style?: StyleProp<ViewStyle>
  /** Starts at 1. */
  sequence: number
  name?: string | null
  quantity?: number | null
  unit?: string | null
  size?: string | null
  price?: number | null
}

/** A product of an order, delivered or missing. */
export function OrderItemRow({
  style,
  sequence,
  name,
  quantity,
  unit,
  size,
  price,
}: OrderItemRowProps) {
  const details = [size, price && `฿ ${price}`]
  return (
    <ThumbnailCard
      style={[styles.row, style]}
      contentStyle={styles.content}
      renderThumbnail={null}
      renderContent={() => (
        <>
          <View style={styles.line}>
            <Typography variant="body2" style={styles.name}>
              {`${sequence}. ${name ?? ''}`}
            </Typography>
            <Typography variant="body2" align="right" style={styles.quantity}>
              {`${quantity ?? '-'} ${unit ?? ''}`}
            </Typography>
          </View>
          <Typography variant="body1" style={styles.side}>
            {details.filter(Boolean).join(' • ')}
          </Typography>
        </>
      )}
    />
  )
}

const styles = StyleSheet.create({
  row: {
    paddingBottom: spacing[3],
    borderBottomWidth: 1.5,
    borderBottomColor: palette.gallery,
    backgroundColor: palette.white,
  },
  content: { marginTop: 0 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[2] },
  name: { flex: 1, color: palette.gray[800] },
  quantity: { minWidth: 80, color: palette.deepSea },
  side: { color: palette.trout },
})
