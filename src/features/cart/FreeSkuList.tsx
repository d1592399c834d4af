import { memo } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../components/Shared/pictures/Icon'
import { images } from '../../components/Shared/pictures/images'
import { StatusLabelList } from '../../components/Shared/text/StatusLabelList'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { useConversionParamsStore } from '../product/conversionParams'
import { priceProperties, useIsPriceHidden } from '../product/PriceLabel'
import { ProductPicture } from '../product/ProductPicture'
import { PromotionStatus, type FreeSku } from '../product/promotions'
import { CartItemContent } from './CartItemContent'
import { CartItemUnitLabels } from './CartItemUnitLabels'

interface FreeSkuListProps {
  freeSkuList?: FreeSku[]
  /** The page that shows the list. */
  fromPage?: 'CartItem' | 'OrderSummary'
  style?: StyleProp<ViewStyle>
}

/** The free products that promotions add to the order. There are few, so all are drawn. */
export const FreeSkuList = memo(function FreeSkuList({
  freeSkuList = [],
  fromPage = 'CartItem',
  style,
}: FreeSkuListProps) {
  const { complimentaryGift, cartFreeTitle, items } = useStrings()
  const isOrder = fromPage === 'OrderSummary'
  return (
    <View testID="free-sku-list" style={[styles.list, isOrder && styles.orderList, style]}>
      {freeSkuList.length > 0 && (
        <View style={styles.header}>
          <Icon name="tag" size={isOrder ? 18 : 22} color={palette.brandGreen} />
          <Typography
            variant="strong"
            accessibilityRole="header"
            style={[styles.title, isOrder && styles.orderTitle]}
          >
            {isOrder ? complimentaryGift : `${cartFreeTitle} ${freeSkuList.length} ${items}`}
          </Typography>
        </View>
      )}
      {freeSkuList.map((freeSku, index) => (
        // The index is the key, since two promotions may give the same product.
        <View key={index} style={styles.row}>
          <FreeSkuItem freeSkuItem={freeSku} fromPage={fromPage} />
          {freeSku.promotion?.status === PromotionStatus.FULL && (
            <View style={styles.full}>
              <Image source={images.badge.fullStatusFreeItem} style={styles.fullBadge} />
            </View>
          )}
        </View>
      ))}
    </View>
  )
})

interface FreeSkuItemProps {
  freeSkuItem: FreeSku
  fromPage: 'CartItem' | 'OrderSummary'
}

const FreeSkuItem = memo(function FreeSkuItem({ freeSkuItem, fromPage }: FreeSkuItemProps) {
  const units = useConversionParamsStore((state) => state.conversionParams)
  const isPriceHidden = useIsPriceHidden()
  const { name, sellingSize, sellingUnit, quantity, specialMessages } = freeSkuItem
  return (
    <View testID="free-sku" style={styles.item}>
      <ProductPicture sku={freeSkuItem} fromPage={fromPage} />
      <View style={styles.content}>
        <CartItemContent
          title={name}
          subtitle={sellingSize}
          hidePriceLabel={isPriceHidden}
          PriceLabelProps={{ ...priceProperties(freeSkuItem), sellingUnit, priceHighLight: true }}
        />
        <StatusLabelList labels={specialMessages} />
      </View>
      <View style={styles.units}>
        {Boolean(sellingSize) && (
          <CartItemUnitLabels
            item={freeSkuItem}
            quantity={quantity}
            contents={['TOTAL_QUANTITY', 'MEASUREMENT']}
            conversionParams={units}
          />
        )}
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  list: {
    gap: spacing[1],
    paddingTop: spacing[4],
    paddingHorizontal: spacing[3],
    backgroundColor: palette.gray[50],
  },
  orderList: { backgroundColor: palette.white },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  title: { flex: 1, fontSize: 18, color: palette.darkShark },
  orderTitle: { fontFamily: fonts.bold, fontSize: 16 },
  row: {
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.white,
    overflow: 'hidden',
  },
  full: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingLeft: spacing[1],
    backgroundColor: 'rgba(233, 236, 239, 0.5)',
  },
  fullBadge: { height: 60, aspectRatio: 1.32 },
  item: { flexDirection: 'row', gap: spacing[3], minHeight: 70, backgroundColor: palette.white },
  content: { flex: 1, gap: spacing[1] },
  units: { width: 112, alignItems: 'flex-end' },
})
