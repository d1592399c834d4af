import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { ShortList } from '../../../../components/Shared/lists/ShortList'
import { Shimmer } from '../../../../components/Shared/page/Shimmer'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { formatCurrencyReplaceZero } from '../../../../core/money'
import { useReading } from '../../../../core/requests'
import type { ScreenNavigation } from '../../../../core/routes'
import { searchCampaignProductAction } from '../../../../state/marketPlace'
import { read } from '../../../../state/operation'
import type { ProductItem } from '../../../../state/productItem'
import { useAppSelector } from '../../../../state/store'
import { useLanguage } from '../../../../state/strings'
import { FormerPrice } from '../../../product/FormerPrice'
import { useIsPriceHidden } from '../../../product/PriceLabel'
import { productsOf } from './productList'

interface CampaignProductRowProps {
  campaignId: number
  navigation: Pick<ScreenNavigation, 'navigate'>
}

const previewOf = (campaign_id: number) => ({
  query: '',
  current_page: 1,
  page_size: 10,
  is_campaign: true,
  campaign_type: '',
  category_id: 0,
  campaign_id,
})

/** The first products of a campaign. */
export function CampaignProductRow({ campaignId, navigation }: CampaignProductRowProps) {
  const language = useLanguage()
  const models = useAppSelector(({ marketPlace }) => marketPlace.searchCampaignProductModel)
  const { items } = productsOf(models?.[campaignId]?.data)
  const { isLoading } = useReading(['campaign-preview', campaignId, language], () =>
    read(searchCampaignProductAction(previewOf(campaignId))),
  )

  if (items.length === 0 && !isLoading) return null
  if (items.length === 0) {
    return (
      <View style={styles.placeholders}>
        {[0, 1, 2].map((place) => (
          <Shimmer key={place} style={styles.placeholder} />
        ))}
      </View>
    )
  }
  return (
    <ShortList
      items={items.slice(0, 10)}
      pieceWidth={styles.placeholder.width}
      contentContainerStyle={styles.row}
      renderItem={(item) => (
        <Touchable
          onPress={() => navigation.navigate('ProductDetail', { item_id: item.item_id, item })}
          style={styles.card}
        >
          <RemoteImage uri={item.item_cover_image} style={styles.picture} />
          <View style={styles.words}>
            <Typography variant="title3" numberOfLines={2}>
              {item.item_name}
            </Typography>
            <Typography variant="body1" numberOfLines={2} style={styles.size}>
              {item.pack_size}
            </Typography>
            <Price item={item} />
          </View>
        </Touchable>
      )}
    />
  )
}

function Price({ item }: { item: ProductItem }) {
  const { item_price_inc_vat: price, item_original_price_inc_vat: original } = item
  const isReduced = !item.is_private_only && Boolean(original) && original !== price
  if (useIsPriceHidden() || !price) return null
  return (
    <View style={styles.prices}>
      <Typography style={[styles.price, isReduced && styles.reducedPrice]}>
        {`฿${formatCurrencyReplaceZero(price)}`}
      </Typography>
      {isReduced && (
        <FormerPrice price={`฿${formatCurrencyReplaceZero(original)}`} style={styles.original} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { gap: spacing[3], paddingHorizontal: spacing[4] },
  placeholders: {
    flexDirection: 'row',
    gap: spacing[3],
    paddingLeft: spacing[4],
    overflow: 'hidden',
  },
  placeholder: { width: 320, height: 128 },
  card: {
    flexDirection: 'row',
    width: 320,
    gap: spacing[3],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  picture: { width: 100, height: 100, borderRadius: radii.md, backgroundColor: palette.gray[100] },
  words: { flex: 1, gap: spacing[1] },
  size: { color: palette.gray[500] },
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: spacing[2] },
  price: { fontFamily: fonts.bold, fontSize: 24, color: '#191E28' },
  reducedPrice: { color: '#D85248' },
  original: { fontSize: 12 },
})
