import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { ThumbnailCard } from '../../../../components/Shared/pictures/ThumbnailCard'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { DATE_TIME_FORMAT_TYPES, getFormatDate } from '../../../../core/dates'
import { formatCurrency } from '../../../../core/money'
import { useLanguage, useStrings } from '../../../../state/strings'
import { orderTitle, type OrderHistoryRecord } from '../orders'
import { isCancelled } from '../orderStatuses'

interface OrderHistoryItemProps {
  style?: StyleProp<ViewStyle>
  item: OrderHistoryRecord
  isFirstItem?: boolean
  isLastItem?: boolean
  onItemPress?: (order: OrderHistoryRecord) => void
}

export function OrderHistoryItem({
  style,
  item,
  isFirstItem = true,
  isLastItem = false,
  onItemPress,
}: OrderHistoryItemProps) {
  const strings = useStrings()
  const language = useLanguage()
  const { createdAt, skus, summary } = item

  return (
    <Touchable
      onPress={() => onItemPress?.(item)}
      style={[styles.row, isFirstItem && styles.first, isLastItem && styles.last, style]}
    >
      <ThumbnailCard
        contentStyle={styles.content}
        renderThumbnail={null}
        renderContent={() => (
          <>
            <View style={styles.title}>
              <Typography variant="strong" style={styles.name}>
                {orderTitle(item)}
              </Typography>
              <Typography variant="body1" style={styles.side}>
                {getFormatDate(createdAt, language, DATE_TIME_FORMAT_TYPES.DD_MM_YYYY)}
              </Typography>
            </View>
            <Typography variant="body2" style={styles.side}>
              {skus?.length ?? 0} {strings.orderItems}
            </Typography>
            <View style={styles.sum}>
              <Typography variant="body2" style={styles.name}>
                {strings.net}
              </Typography>
              <Typography variant="title3" style={styles.name}>
                {' ฿'}
                {formatCurrency(summary?.grandTotal) ?? '-'}
              </Typography>
            </View>
            <Typography variant="body1" style={styles.cancelled}>
              {isCancelled(item) ? strings.poStatus_Void : ''}
            </Typography>
          </>
        )}
      />
    </Touchable>
  )
}

/** On a tablet, a wider row would put its left and right texts too far apart to read together. */
const MOST_READABLE_WIDTH = 720

const styles = StyleSheet.create({
  row: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: MOST_READABLE_WIDTH,
    paddingVertical: spacing[3],
    paddingHorizontal: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: '#DDDDDD',
    backgroundColor: palette.white,
  },
  first: {
    marginTop: spacing[4],
    borderTopLeftRadius: radii.xl,
    borderTopRightRadius: radii.xl,
  },
  last: {
    marginBottom: spacing[4],
    borderBottomLeftRadius: radii.xl,
    borderBottomRightRadius: radii.xl,
  },
  content: { marginTop: 0 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[2],
  },
  name: { flexShrink: 1, color: palette.gray[800] },
  side: { color: palette.gray[500] },
  sum: { flexDirection: 'row' },
  cancelled: { minHeight: 18, color: palette.danger },
})
