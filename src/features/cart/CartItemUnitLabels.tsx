import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette } from '../../components/Shared/tokens'
import { priceFormat, priceOfQuantity } from '../../core/money'
import { useStrings } from '../../state/strings'
import { getConversionInfo, unitConversion, type Sku, type UnitResource } from '../product/sku'

/** The kinds of lines that can be shown below a quantity. */
export const CartItemUnitType = {
  TOTAL_QUANTITY: 'TOTAL_QUANTITY',
  MEASUREMENT: 'MEASUREMENT',
  TOTAL_PRICE: 'TOTAL_PRICE',
  REMAINING_AMOUNT: 'REMAINING_AMOUNT',
} as const
export type CartItemUnitType = keyof typeof CartItemUnitType

export const CarItemUnitTypes = Object.values(CartItemUnitType)

interface CartItemUnitLabelsProps {
  item: Sku
  quantity?: number
  /** The lines to show, in this order. */
  contents?: CartItemUnitType[]
  conversionParams?: UnitResource[]
  hidePriceLabel?: boolean
  /** The text about the stock, for `REMAINING_AMOUNT`. */
  remainingMessage?: string
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

/** Lines below a quantity, such as its weight and its total price. */
export function CartItemUnitLabels({
  item,
  quantity = 0,
  contents = [],
  conversionParams = [],
  hidePriceLabel = false,
  remainingMessage = '',
  labelStyle,
  style,
}: CartItemUnitLabelsProps) {
  const { itemPriceTotal } = useStrings()
  const { sellingUnit, sellingPrice, conversionUnit, conversionVolume } = item
  const unitName = getConversionInfo(sellingUnit, conversionParams)?.name ?? ''
  const measure = { conversionUnit, conversionVolume, defaultCounting: quantity }
  const total = priceOfQuantity(sellingPrice?.priceExVAT, quantity)
  const texts: Record<CartItemUnitType, ReactNode> = {
    TOTAL_QUANTITY: `${Number(quantity)} ${unitName}`.trim(),
    MEASUREMENT: unitConversion(measure, conversionParams),
    TOTAL_PRICE: !hidePriceLabel && total !== undefined && (
      <>
        {`${itemPriceTotal} `}
        <Typography variant="strong" style={styles.price}>
          {priceFormat(total)}
        </Typography>
      </>
    ),
    REMAINING_AMOUNT: remainingMessage,
  }
  return (
    <View style={[styles.block, style]}>
      {contents.map(
        (content) =>
          Boolean(texts[content]) && (
            <Typography
              key={content}
              variant="body1"
              align="right"
              style={[styles.line, labelStyle, looks[content]]}
            >
              {texts[content]}
            </Typography>
          ),
      )}
    </View>
  )
}

const looks: Partial<Record<CartItemUnitType, TextStyle>> = StyleSheet.create({
  TOTAL_QUANTITY: { fontFamily: fonts.bold, fontSize: 16, color: palette.gray[800] },
  MEASUREMENT: { color: palette.gray[500] },
  REMAINING_AMOUNT: { fontSize: 10, color: palette.danger },
})

const styles = StyleSheet.create({
  block: { alignItems: 'flex-end' },
  line: { color: palette.gray[700] },
  price: { fontSize: 12, color: palette.gray[800] },
})
