import { Image, StyleSheet, View } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useLanguage, useStrings } from '../../../state/strings'
import { useCartPrice } from '../../cart/cartPrice'
import { priceProperties, useIsPriceHidden } from '../../product/PriceLabel'
import { CardMedia, productMedia } from '../../product/ProductPicture'
import type { Sku } from '../../product/sku'
import { CardContentWithLabel } from '../../product/VerticalCards'

const PICTURE_WIDTH = 40

/** The product that is out of stock, shown above its substitutes. */
export function ModalHeader({ mainSku }: { mainSku: Sku }) {
  const strings = useStrings()
  const language = useLanguage()
  const priced = useCartPrice(mainSku)
  const isPriceHidden = useIsPriceHidden()
  const [texts] = mainSku.languages ?? []
  const { title, titleBadge, header } = strings.substitute.modal

  return (
    <View style={styles.header}>
      <BaseText accessibilityRole="header" style={styles.heading}>
        {header}
      </BaseText>
      <View style={[styles.card, isTablet() && styles.tabletCard]}>
        <CardMedia
          {...productMedia(mainSku, PICTURE_WIDTH, language)}
          isOutOfStock={false}
          mediaStyle={styles.picture}
          style={styles.tray}
        />
        <View style={styles.texts}>
          <CardContentWithLabel
            title={texts?.name ?? mainSku.name}
            subtitle={texts?.sellingSize ?? mainSku.sellingSize}
            hidePriceLabel={isPriceHidden}
            PriceLabelProps={{
              ...priceProperties(priced),
              promotion: mainSku.promotion,
              priceHighLight: true,
              isShowPriceByWeight: false,
            }}
          />
        </View>
        <BaseText style={styles.pill}>{strings.out_of_stock}</BaseText>
      </View>
      <View style={styles.titleRow}>
        <Image source={images.icon.newThumbsUp} style={styles.thumb} />
        <BaseText accessibilityRole="header" style={styles.title}>
          {title}
        </BaseText>
        <View style={styles.badgePointer} />
        <BaseText style={styles.badge}>{titleBadge}</BaseText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { gap: spacing[3], paddingHorizontal: spacing[1.5], paddingBottom: spacing[3] },
  heading: { fontFamily: fonts.bold, fontSize: 16, color: palette.gray[800] },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.md,
  },
  tabletCard: { width: '55%' },
  tray: { padding: spacing[1], borderRadius: radii.md, overflow: 'hidden' },
  picture: { width: PICTURE_WIDTH, height: PICTURE_WIDTH },
  texts: { flex: 1 },
  pill: {
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[1],
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 10,
    color: palette.white,
    backgroundColor: palette.deepBlack,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center' },
  thumb: { width: 24, height: 24, marginRight: spacing[2] },
  title: { fontFamily: fonts.bold, fontSize: 16, color: palette.gray[800] },
  badgePointer: {
    width: 8,
    height: 8,
    marginLeft: spacing[2],
    marginRight: -4,
    backgroundColor: palette.brandOrange,
    transform: [{ rotate: '45deg' }],
  },
  badge: {
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[0.5],
    borderRadius: radii.sm,
    overflow: 'hidden',
    fontSize: 10,
    color: palette.white,
    backgroundColor: palette.brandOrange,
  },
})
