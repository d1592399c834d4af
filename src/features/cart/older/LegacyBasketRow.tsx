import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { buildImageUrlFromCloudinary } from '../../../core/imageAddresses'
import { formatCurrencyReplaceZero } from '../../../core/money'
import { logEventWithParam } from '../../../engagement/socialEvents'
import { addToCartDirect } from '../../../state/carts'
import { addToHistory } from '../../../state/histories'
import { useAppDispatch } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { useIsPriceHidden } from '../../product/PriceLabel'
import { CheckCircleIcon } from '../reorder/CheckCircleIcon'
import type { OlderLine } from './olderCart'

/** A product in the older cart, or one that the customer has bought before. */
export const LegacyBasketRow = memo(function LegacyBasketRow({ line }: { line: OlderLine }) {
  const dispatch = useAppDispatch()
  const isPriceHidden = useIsPriceHidden()
  const { item, quantity } = line
  const isChecked = quantity > 0

  function change(next: number) {
    dispatch(addToCartDirect({ item, quantity: next }))
    if (next === 0) dispatch(addToHistory(item))
  }
  function toggle() {
    change(isChecked ? 0 : 1)
    if (!isChecked) logEventWithParam('Add to cart', { item_id: String(item.item_id) })
  }

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={item.item_name}
        accessibilityState={{ checked: isChecked }}
        onPress={toggle}
        style={styles.product}
      >
        <RemoteImage
          uri={buildImageUrlFromCloudinary(item.item_cover_image, { width: 70, height: 70 })}
          style={styles.picture}
        />
        <CheckCircleIcon checked={isChecked} style={styles.tick} />
        <View style={styles.texts}>
          <Typography variant="h4" numberOfLines={3}>
            {item.item_name}
          </Typography>
          <Typography variant="body1" style={styles.pack}>
            {item.pack_size}
            {!isPriceHidden &&
              Boolean(item.item_price_inc_vat) &&
              ` • ฿${formatCurrencyReplaceZero(item.item_price_inc_vat)}`}
          </Typography>
        </View>
      </Touchable>
      {isChecked && (
        <View style={styles.amount}>
          <QuantityCounter quantity={quantity} onChange={change} />
          {Boolean(item.universal_unit_name) && (
            <Typography variant="body1" style={styles.pack}>
              {universalAmount(line)}
            </Typography>
          )}
        </View>
      )}
    </View>
  )
})

/** The quantity in units of weight, volume or pieces. Pieces ("Each") are whole numbers. */
function universalAmount({ item, quantity }: OlderLine) {
  const { universal_unit_ratio, universal_default_unit_group, universal_unit_name } = item
  const amount = quantity * (Number(universal_unit_ratio) || 0)
  const isInPieces = universal_default_unit_group === 'Each'
  return `${isInPieces ? Math.floor(amount) : amount.toFixed(2)} ${universal_unit_name}`
}

interface QuantityCounterProps {
  quantity: number
  onChange: (quantity: number) => void
}

function QuantityCounter({ quantity, onChange }: QuantityCounterProps) {
  const strings = useStrings()
  const button = (icon: IconName, label: string, next: number) => (
    <Touchable accessibilityLabel={label} onPress={() => onChange(next)} style={styles.step}>
      <Icon name={icon} size={16} color={palette.primary} />
    </Touchable>
  )
  return (
    <View style={styles.counter}>
      {quantity === 1
        ? button('trash', strings.removeProduct, 0)
        : button('minus', strings.decreaseQuantity, quantity - 1)}
      <Typography variant="strong">{quantity}</Typography>
      {button('plus', strings.increaseQuantity, quantity + 1)}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  product: { flex: 1, flexDirection: 'row', gap: spacing[3] },
  picture: { width: 56, height: 56, borderRadius: radii.md },
  tick: { position: 'absolute', top: -4, left: -4 },
  texts: { flex: 1 },
  pack: { color: palette.gray[500] },
  amount: { alignItems: 'center' },
  counter: { flexDirection: 'row', alignItems: 'center' },
  step: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
})
