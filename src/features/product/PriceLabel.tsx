import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { BaseText } from '../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { formatCurrencyReplaceZero, numberWithCommaFormat } from '../../core/money'
import { textOf, upperCase } from '../../core/serverValues'
import { useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import { fillText } from '../../strings/texts'
import { PromotionChip } from './Chips'
import { useConversionParamsStore } from './conversionParams'
import { FormerPrice } from './FormerPrice'
import type { PromotionRecord } from './promotions'
import {
  getConversionInfo,
  SellingPriceType,
  UniversalUnitType,
  type PriceDiscount,
  type Sku,
  type UniversalUnit,
} from './sku'

type Amount = number | string | null
type PriceSize = 'tiny' | 'small' | 'medium' | 'large'

export interface PriceLabelProps {
  style?: StyleProp<ViewStyle>
  priceStyle?: StyleProp<ViewStyle>
  price?: Amount
  priceExVAT?: Amount
  originalPrice?: Amount
  originalPriceExVAT?: Amount
  priceType?: string | null
  currencyCode?: string | null
  size?: PriceSize
  /** Draws a reduced price in the sale colour. */
  priceHighLight?: boolean
  pricePerWeightSize?: PriceSize
  /** Never draws the price before the discount. */
  disablePriceCut?: boolean
  disableGutterOriginalPrice?: boolean
  discountObject?: PriceDiscount | null
  /** With a selling unit, the label shows the price before VAT, and the price with VAT below it. */
  sellingUnit?: string
  isShowPriceByWeight?: boolean
  isShowPricePerUnit?: boolean
  inVatLabelStyle?: StyleProp<TextStyle>
  universalUnit?: UniversalUnit | null
  promotion?: PromotionRecord | null
}

/** The properties of `PriceLabel` for a product. Cart lines add its `sellingUnit`. */
export function priceProperties({ sellingPrice, isSellByWeight, universalUnit }: Sku) {
  return {
    price: sellingPrice?.price,
    priceExVAT: sellingPrice?.priceExVAT,
    originalPrice: sellingPrice?.originalPrice,
    originalPriceExVAT: sellingPrice?.originalPriceExVAT,
    priceType: sellingPrice?.type,
    currencyCode: sellingPrice?.currencyCode,
    discountObject: sellingPrice?.discount,
    isShowPriceByWeight: Boolean(isSellByWeight),
    isShowPricePerUnit: Boolean(isSellByWeight),
    universalUnit,
  } satisfies PriceLabelProps
}

const currencySymbols: Partial<Record<string, string>> = { thb: '฿', usd: '$' }
const discountSymbols: Partial<Record<string, string>> = { baht: '฿', percentage: '%' }

/** The text of the savings badge, which is the same in both languages. */
function savingText(discount?: PriceDiscount | null) {
  const symbol = discountSymbols[textOf(discount?.type)?.toLowerCase() ?? '']
  return symbol && typeof discount?.amount === 'number' ? `SAVE ${symbol}${discount.amount}` : ''
}

/** True for customers who negotiate their prices outside the app: they see no prices here. */
export const useIsPriceHidden = () =>
  useAppSelector(({ auths }) => auths.authModel.data.is_hidden_price === true)

/** The price of a product, for customers who may see prices. */
export function PriceLabel({
  style,
  priceStyle,
  price = 0,
  priceExVAT = 0,
  originalPrice = 0,
  originalPriceExVAT = 0,
  priceType,
  currencyCode,
  size = 'medium',
  priceHighLight = false,
  pricePerWeightSize = 'small',
  disablePriceCut = false,
  disableGutterOriginalPrice = false,
  discountObject,
  sellingUnit = '',
  isShowPriceByWeight = false,
  isShowPricePerUnit = false,
  inVatLabelStyle,
  universalUnit,
  promotion,
}: PriceLabelProps) {
  const strings = useStrings()
  const language = useLanguage()
  if (useIsPriceHidden()) return null

  const isBeforeVat = sellingUnit !== ''
  const shownPrice = isBeforeVat ? priceExVAT : price
  const fullPrice = isBeforeVat ? originalPriceExVAT : originalPrice
  const type = upperCase(priceType)
  const isPrivate = type === SellingPriceType.Private
  const isDiscounted = type === SellingPriceType.Discount && Number(fullPrice) > Number(shownPrice)
  const hasPrice =
    Number(shownPrice) > 0 || (isDiscounted && shownPrice !== null && shownPrice !== '')
  const symbol = currencySymbols[(textOf(currencyCode) ?? 'THB').toLowerCase()]
  const saving = savingText(discountObject)

  const unitName = (type: UniversalUnitType) =>
    universalUnit?.languages?.find(
      (unit) => unit.code === language.toUpperCase() && unit.type === type,
    )?.name
  const maxWeightUnit = isShowPricePerUnit ? unitName(UniversalUnitType.sourceUnit) : undefined
  const weightUnit = isShowPriceByWeight ? unitName(UniversalUnitType.targetUnit) : undefined
  const maxWeight = Number(universalUnit?.maxUnitValue)
  const weightPrice = Number(universalUnit?.pricePerUnit)

  return (
    <View style={[styles.block, style, priceStyle]}>
      {hasPrice && (
        <BaseText
          style={[
            styles.price,
            priceSizes[size],
            isDiscounted && priceHighLight && styles.reduced,
            isPrivate && styles.private,
          ]}
        >
          {symbol && symbol + formatCurrencyReplaceZero(shownPrice)}
          {maxWeightUnit && maxWeight > 0 && (
            <BaseText style={[styles.side, sideSizes[size]]}>
              {fillText(strings.sellByWeightPriceByUnit, {
                price: numberWithCommaFormat(maxWeight),
                unit: maxWeightUnit,
              })}
            </BaseText>
          )}
        </BaseText>
      )}
      {isDiscounted && !disablePriceCut && symbol && (
        <View style={[styles.cutRow, !disableGutterOriginalPrice && styles.gutter]}>
          <FormerPrice
            price={symbol + formatCurrencyReplaceZero(fullPrice)}
            style={sideSizes[size]}
          />
          {saving !== '' && (
            <BaseText style={[styles.badge, badgeSizes[size], styles.saving]}>{saving}</BaseText>
          )}
        </View>
      )}
      {isPrivate && (
        <BaseText style={[styles.badge, badgeSizes[size], styles.privateBadge]}>
          {strings.dealSpecialPrice}
        </BaseText>
      )}
      {promotion && <PromotionChip promotion={promotion} />}
      {isBeforeVat && Number(price) > 0 && (
        <VatLine price={price} sellingUnit={sellingUnit} style={inVatLabelStyle} />
      )}
      {weightUnit && weightPrice > 0 && Number(shownPrice) > 0 && (
        <BaseText style={[styles.side, weightSizes[pricePerWeightSize]]}>
          {fillText(strings.sellByWeightPriceLabel, {
            price: formatCurrencyReplaceZero(weightPrice),
            unit: weightUnit,
          })}
        </BaseText>
      )}
    </View>
  )
}

interface VatLineProps {
  price: Amount
  sellingUnit: string
  style?: StyleProp<TextStyle>
}

/** The price with VAT for one unit, or the price alone while the unit's name is unknown. */
function VatLine({ price, sellingUnit, style }: VatLineProps) {
  const { inVatMessage } = useStrings()
  const units = useConversionParamsStore((state) => state.conversionParams)
  const unit = getConversionInfo(sellingUnit, units)?.name
  const message = unit ? inVatMessage : inVatMessage.replace(/\/\$\{unit\}|\$\{unit\}ละ /, '')
  return (
    <BaseText style={[styles.side, styles.vat, style]}>
      {fillText(message, { priceInVat: price ?? 0, unit: unit ?? '' })}
    </BaseText>
  )
}

const textSizes = <Sizes extends Record<PriceSize, number>>(sizes: Sizes) =>
  StyleSheet.create({
    tiny: { fontSize: sizes.tiny },
    small: { fontSize: sizes.small },
    medium: { fontSize: sizes.medium },
    large: { fontSize: sizes.large },
  })

const priceSizes = textSizes({ tiny: 14, small: 16, medium: 18, large: 24 })
const sideSizes = textSizes({ tiny: 10, small: 12, medium: 12, large: 14 })
const badgeSizes = textSizes({ tiny: 10, small: 10, medium: 10, large: 12 })
const weightSizes = textSizes({ tiny: 18, small: 18, medium: 20, large: 24 })

const styles = StyleSheet.create({
  block: { minHeight: 40, alignItems: 'flex-start' },
  price: { fontFamily: fonts.bold, color: palette.gray[800] },
  reduced: { color: palette.maximunRed },
  private: { color: palette.ocean },
  side: { color: palette.gray[500], fontFamily: fonts.regular },
  cutRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing[2] },
  gutter: { marginBottom: spacing[1] },
  badge: {
    fontFamily: fonts.bold,
    color: palette.white,
    borderRadius: radii.sm,
    paddingHorizontal: spacing[1.5],
    overflow: 'hidden',
  },
  saving: { backgroundColor: palette.maximunRed },
  privateBadge: { marginBottom: spacing[1], backgroundColor: palette.ocean },
  vat: { fontSize: 10 },
})
