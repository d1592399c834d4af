import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import type { IncompleteItem } from '../purchaseOrders'
import { OrderItemRow } from './OrderItemRow'

interface MissingItemsSectionProps {
  style?: StyleProp<ViewStyle>
  isShowRefund?: boolean
  skus?: IncompleteItem[]
  onRefundPress?: () => void
}

/** The products that did not arrive, and a button that asks for a refund. */
export function MissingItemsSection({
  style,
  isShowRefund = false,
  skus = [],
  onRefundPress,
}: MissingItemsSectionProps) {
  const strings = useStrings()
  // A customer who pays on credit has not paid yet, so there is nothing to refund.
  const paysAtOnce = useAppSelector(({ auths }) => String(auths.authModel.data.credit_term) === '0')
  if (skus.length === 0) return null
  return (
    <View style={[styles.section, style]}>
      <View style={styles.heading}>
        <Typography variant="h6" accessibilityRole="header">
          {strings.missingItemsTitle}
        </Typography>
        {paysAtOnce && isShowRefund && (
          <Touchable accessibilityRole="link" hitSlop={spacing[3]} onPress={onRefundPress}>
            <Typography variant="body1" style={styles.refund}>
              {strings.refund}
            </Typography>
          </Touchable>
        )}
      </View>
      <View style={styles.list}>
        {skus.map((item, index) => (
          <MissingItemRow
            key={`list-order-history-incomplete-item-${index}`}
            sequence={index + 1}
            item={item}
          />
        ))}
      </View>
    </View>
  )
}

interface MissingItemRowProps {
  style?: StyleProp<ViewStyle>
  sequence?: number
  item: IncompleteItem
}

const MissingItemRow = ({ style, sequence = 1, item }: MissingItemRowProps) => (
  <OrderItemRow
    style={style}
    sequence={sequence}
    name={item.item_name}
    quantity={item.cn}
    unit={item.unit_name}
    size={item.pack_size}
    price={item.price_qty}
  />
)

const styles = StyleSheet.create({
  section: { gap: spacing[3] },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[2],
  },
  refund: { color: palette.deepSea, textDecorationLine: 'underline' },
  list: {
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: spacing[3],
    backgroundColor: palette.white,
  },
})
