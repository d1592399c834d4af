import { FlatList, StyleSheet } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PromoCodeListItem } from '../parts/PromoCodeListItem'
import { OlderCouponTabs } from './OlderCouponTabs'
import { useOlderCoupons } from './useOlderCoupons'

/** The same coupons as in `Coupon`, drawn like the list of promo codes at the checkout. */
export function MyCouponsScreen({ navigation }: { navigation: { goBack: () => void } }) {
  const { myCoupons } = useStrings()
  const { coupons, used, isUsedTab, setIsUsedTab } = useOlderCoupons()
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader centerComponent={{ text: myCoupons }} navigation={navigation} />
      }
    >
      <OlderCouponTabs isUsedTab={isUsedTab} onChange={setIsUsedTab} />
      <FlatList
        testID="promo-code-list"
        // The list has no buttons to focus, so it takes the focus itself: then the keyboard can
        // scroll it.
        tabIndex={0}
        data={isUsedTab ? used : coupons}
        keyExtractor={({ id }, index) => String(id ?? index)}
        renderItem={({ item }) => (
          <PromoCodeListItem
            title={item.promo_code}
            description={item.promo_title}
            minimumTotal={item.minimum_total}
            maximumTotal={item.maximum_total}
            expireDate={item.end_date_thai}
            onPromoCodeButtonPress={null}
          />
        )}
        style={styles.list}
        contentContainerStyle={styles.rows}
      />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: palette.white },
  rows: { ...column, gap: spacing[2] },
})
