import { StyleSheet, useWindowDimensions, View, type StyleProp, type TextStyle } from 'react-native'

import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing, typographyTokens } from '../../components/Shared/tokens'
import { formatCurrencyReplaceZero } from '../../core/money'
import { displayItemPrice, displayPrice } from '../../state/cartLines'
import type { ProductItem } from '../../state/productItem'
import { useStrings } from '../../state/strings'
import { DeliveryTagIcon, WeightTagIcon } from './Chips'
import { FormerPrice } from './FormerPrice'
import { useIsPriceHidden } from './PriceLabel'

// Pieces shared by the cards that show products of the base API (`ProductItem`).

interface OlderItemProps {
  item: ProductItem
}

/**
 * The notice on a partner's product. It keeps its height when it is empty, so that the pictures in
 * a row stay aligned.
 */
export function PartnerNotice({ item }: OlderItemProps) {
  return (
    <View style={styles.partner}>
      {Boolean(item.is_partner_item) && (
        <>
          <Icon name="info" size={16} color={palette.pomegranate} />
          <Typography variant="title3" numberOfLines={1} style={styles.partnerText}>
            {item.special_item_message}
          </Typography>
        </>
      )}
    </View>
  )
}

/**
 * The tags for "priced by weight" and for the delivery. Beside a delivery text, the weight tag
 * shows only its icon in windows narrower than `wordsFrom`.
 */
export function ItemTags({ item, wordsFrom }: OlderItemProps & { wordsFrom: number }) {
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const { is_weight, delievery_text } = item
  const isNarrow = width < wordsFrom && delievery_text !== null
  return (
    <View style={styles.tags}>
      {Boolean(is_weight) && (
        <View style={[styles.tag, styles.weight]}>
          <WeightTagIcon color={palette.ocean} />
          {!isNarrow && (
            <Typography numberOfLines={1} style={[styles.tagText, styles.weightText]}>
              {strings.priceByWeight}
            </Typography>
          )}
        </View>
      )}
      {Boolean(delievery_text) && (
        <View style={[styles.tag, styles.delivery]}>
          <DeliveryTagIcon color={palette.trinidad} />
          <Typography numberOfLines={1} style={[styles.tagText, styles.deliveryText]}>
            {delievery_text}
          </Typography>
        </View>
      )}
    </View>
  )
}

interface ItemPriceProps extends OlderItemProps {
  /** Shows the price before the reduction. */
  hasListPrice: boolean
  priceStyle?: StyleProp<TextStyle>
}

export const isReduced = ({ is_discount, is_private_only, isdealed }: ProductItem) =>
  Boolean(is_discount || is_private_only || isdealed)

/**
 * Keeps the height of an empty line in browsers, too, so that the prices and buttons in a row stay
 * aligned.
 */
const BLANK = '\u00A0'

/** The price of a product. Draws nothing when the price is unknown or hidden from the customer. */
export function ItemPrice({ item, hasListPrice, priceStyle }: ItemPriceProps) {
  const strings = useStrings()
  if (useIsPriceHidden() || !displayItemPrice(item)) return null
  return (
    <View style={styles.priceRow}>
      <Typography
        numberOfLines={1}
        style={[styles.price, isReduced(item) && styles.reduced, priceStyle]}
      >
        {formatCurrencyReplaceZero(displayItemPrice(item))}
      </Typography>
      <View style={styles.besidePrice}>
        {hasListPrice ? (
          <FormerPrice
            price={formatCurrencyReplaceZero(displayPrice(item))}
            style={styles.listPrice}
          />
        ) : (
          <Typography variant="body1">{BLANK}</Typography>
        )}
        <Typography variant="body1" numberOfLines={1} style={styles.side}>
          {strings.baht}/{item.unit_name}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  partner: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], height: 24 },
  partnerText: { flex: 1, color: palette.pomegranate },
  tags: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], minHeight: 32 },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: spacing[1],
    paddingHorizontal: spacing[1.5],
    paddingVertical: spacing[0.5],
    borderRadius: radii.sm,
  },
  tagText: { flexShrink: 1, fontSize: 10 },
  weight: { backgroundColor: palette.zirconBlue },
  weightText: { color: palette.ocean },
  delivery: { backgroundColor: palette.peachCream },
  deliveryText: { color: palette.trinidad },
  priceRow: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: spacing[2],
    marginTop: 'auto',
  },
  price: { flexShrink: 1, fontFamily: fonts.bold, fontSize: 30, color: palette.gray[800] },
  reduced: { color: palette.maximunRed },
  besidePrice: { flexShrink: 1, alignItems: 'flex-end', paddingBottom: spacing[1] },
  side: { color: palette.gray[500] },
  listPrice: { fontSize: typographyTokens.fontSizes.xs, color: palette.gray[500] },
})
