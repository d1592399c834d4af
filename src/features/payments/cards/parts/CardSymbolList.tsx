import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { spacing } from '../../../../components/Shared/tokens'
import { imagesCDN } from '../../../../core/imageAddresses'
import { textOf } from '../../../../core/serverValues'
import type { CardBrand } from '../cardRules'

const symbols = imagesCDN.payment.type

const isKnown = (brand: string): brand is CardBrand => brand in symbols

const names: Record<CardBrand, string> = { visa: 'Visa', mastercard: 'Mastercard', jcb: 'JCB' }

/** The logo of a card brand; nothing for a brand without a picture. */
export function CardSymbol({ brand }: { brand?: string | null }) {
  const name = textOf(brand)?.toLowerCase() ?? ''
  if (!isKnown(name)) return null
  return <RemoteImage uri={symbols[name]} alt={names[name]} style={styles.symbol} />
}

/** The logos of the card brands that we accept. */
export function CardSymbolList({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.list, style]}>
      <CardSymbol brand="visa" />
      <CardSymbol brand="mastercard" />
      <CardSymbol brand="jcb" />
    </View>
  )
}

const styles = StyleSheet.create({
  symbol: { width: 30, height: 20 },
  list: { flexDirection: 'row', gap: spacing[2] },
})
