import { StyleSheet, View } from 'react-native'

import { spacing } from '../../components/Shared/tokens'
import { PromotionChip, SellByWeightChip } from '../../features/product/Chips'
import { PriceLabel } from '../../features/product/PriceLabel'
import { Panel, State } from './Panel'

export function Prices() {
  return (
    <Panel title="Price label and chips">
      <View style={styles.prices}>
        <State name="public">
          <PriceLabel price={42} priceType="PUBLIC" />
        </State>
        <State name="reduced">
          <PriceLabel
            price={158}
            originalPrice={178}
            priceType="DISCOUNT"
            discountObject={{ type: 'BAHT', amount: 20 }}
            priceHighLight
          />
        </State>
        <State name="private">
          <PriceLabel price={149} priceType="PRIVATE" />
        </State>
        <State name="before VAT">
          <PriceLabel price={107} priceExVAT={100} sellingUnit="ขวด" />
        </State>
      </View>
      <PromotionChip promotion={{ guid: 'gallery', title: 'ซื้อ 3 แถม 1' }} />
      <SellByWeightChip />
    </Panel>
  )
}

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[6] },
})
