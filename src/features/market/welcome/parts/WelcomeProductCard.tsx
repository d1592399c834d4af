import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { formatCurrencyReplaceZero } from '../../../../core/money'
import type { ProductItem } from '../../../../state/productItem'
import type { Strings } from '../../../../strings/texts'
import { DeliveryTagIcon, WeightTagIcon } from '../../../product/Chips'

interface WelcomeProductCardProps {
  item: ProductItem
  showProductDetail: (itemId: ProductItem['item_id'], item: ProductItem) => void
  strings: Strings
}

/** A recommended product in the form of the older requests. */
export function WelcomeProductCard({ item, showProductDetail, strings }: WelcomeProductCardProps) {
  const isReduced = Boolean(item.is_discount || item.is_private_only || item.isdealed)
  return (
    <Touchable onPress={() => showProductDetail(item.item_id, item)} style={styles.card}>
      <View style={styles.partner}>
        {item.is_partner_item && (
          <>
            <Icon name="info" size={16} color={palette.pomegranate} />
            <Typography variant="title3" numberOfLines={1} style={styles.partnerText}>
              {item.special_item_message}
            </Typography>
          </>
        )}
      </View>
      <RemoteImage uri={item.item_cover_image} style={styles.picture} />
      <Typography variant="title3" numberOfLines={2} style={styles.name}>
        {item.item_name}
      </Typography>
      <Typography variant="body1" numberOfLines={1} style={styles.side}>
        {item.pack_size}
      </Typography>
      <Tags item={item} strings={strings} />
      {item.isdealed && <DealProgress item={item} strings={strings} />}

      <View style={styles.priceRow}>
        <Typography numberOfLines={1} style={[styles.price, isReduced && styles.reduced]}>
          {formatCurrencyReplaceZero(item.item_price_inc_vat)}
        </Typography>
        <View style={styles.besidePrice}>
          <Typography variant="body1" style={[styles.side, styles.listPrice]}>
            {isReduced ? formatCurrencyReplaceZero(item.item_original_price_inc_vat) : ''}
          </Typography>
          <Typography variant="body1" numberOfLines={1} style={styles.side}>
            {strings.baht}/{item.unit_name}
          </Typography>
        </View>
      </View>
    </Touchable>
  )
}

type PieceProps = Pick<WelcomeProductCardProps, 'item' | 'strings'>

function Tags({ item: { is_weight, delievery_text }, strings }: PieceProps) {
  const { width } = useWindowDimensions()
  const isNarrow = width < 375 && delievery_text !== null
  return (
    <View style={styles.tags}>
      {is_weight && (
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

function DealProgress({ item, strings }: PieceProps) {
  const { commit_volumn = 0, current_volumn = 0, moqmvpass, unit_name } = item
  const share = commit_volumn > 0 ? Math.min(1, current_volumn / commit_volumn) : 0
  return (
    <View>
      <View style={styles.dealRow}>
        <Typography variant="body1" numberOfLines={1} style={styles.dealLabel}>
          {commit_volumn === 0 ? strings.commitVolumnMonth : strings.commitVolumnPerMonth}
        </Typography>
        <Typography variant="body1">
          {commit_volumn === 0
            ? `${moqmvpass ?? ''} ${unit_name ?? ''}`
            : `${current_volumn}/${commit_volumn}`}
        </Typography>
      </View>
      {commit_volumn !== 0 && (
        <View style={styles.track}>
          <View style={[styles.progress, { width: `${share * 100}%` }]} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 200,
    minHeight: 396,
    margin: spacing[1],
    padding: spacing[2],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  partner: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], height: 24 },
  partnerText: { flex: 1, color: palette.pomegranate },
  picture: {
    width: '100%',
    height: 160,
    marginBottom: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  name: { minHeight: 44, color: palette.gray[800] },
  side: { color: palette.gray[500] },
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
  dealRow: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[1] },
  dealLabel: { flexShrink: 1 },
  track: {
    height: 8,
    borderRadius: radii.full,
    backgroundColor: palette.lightGray,
    overflow: 'hidden',
  },
  progress: { height: 8, borderRadius: radii.full, backgroundColor: palette.primary },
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
  listPrice: { textDecorationLine: 'line-through' },
})
