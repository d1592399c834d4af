import { StyleSheet, View } from 'react-native'

import { BaseText } from '../../../components/Shared/text/BaseText'
import { StatusLabelList } from '../../../components/Shared/text/StatusLabelList'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { useCartPrice } from '../../cart/cartPrice'
import { PriceLabel, priceProperties } from '../../product/PriceLabel'
import type { Sku, SpecialMessage } from '../../product/sku'

interface ProductTitleBlockProps {
  title?: string
  caption?: string | number
  subtitle?: string
}

export function ProductTitleBlock({
  title = '',
  caption = '',
  subtitle = '',
}: ProductTitleBlockProps) {
  const strings = useStrings()
  return (
    <View style={styles.block}>
      <BaseText selectable style={styles.caption}>
        {`${strings.skuId}: ${caption}`}
      </BaseText>
      <Typography variant="title" accessibilityRole="header" style={styles.title}>
        {title}
      </Typography>
      {subtitle !== '' && <BaseText style={styles.subtitle}>{subtitle}</BaseText>}
    </View>
  )
}

export function ProductDetailPrice({ sku }: { sku: Sku }) {
  const priced = useCartPrice(sku)
  return (
    <PriceLabel
      {...priceProperties(priced)}
      size="large"
      pricePerWeightSize="large"
      priceHighLight
      style={styles.price}
    />
  )
}

interface ProductDetailSectionProps {
  title: string
  description?: string
}

/** A paragraph with a title. Draws nothing without a description. */
export function ProductDetailSection({ title, description }: ProductDetailSectionProps) {
  if (!description) return null
  return (
    <View style={styles.block}>
      <BaseText accessibilityRole="header" style={styles.sectionTitle}>
        {title}
      </BaseText>
      <BaseText style={styles.description}>{description}</BaseText>
    </View>
  )
}

export function SpecialMessageLabels({ labels = [] }: { labels?: SpecialMessage[] }) {
  return labels.length > 0 ? <StatusLabelList labels={labels} /> : null
}

const styles = StyleSheet.create({
  block: { gap: spacing[1] },
  caption: { fontSize: 12, color: palette.gray[500] },
  title: { fontSize: 20, color: palette.gray[800] },
  subtitle: { fontSize: 14, color: palette.gray[500] },
  price: { flex: 1 },
  sectionTitle: { fontFamily: fonts.bold, fontSize: 14, color: palette.gray[800] },
  description: { maxWidth: 640, fontSize: 14, lineHeight: 22, color: palette.gray[500] },
})
