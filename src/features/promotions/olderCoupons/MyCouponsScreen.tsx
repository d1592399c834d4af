import { FlatList, StyleSheet } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PromoCodeListItem } from '../parts/PromoCodeListItem'
import { OlderCouponTabs } from './OlderCouponTabs'
import { useOlderCoupons } from './useOlderCoupons'

/** The same coupons as `Coupon`, in the form of the checkout's picker. */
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
        // Nothing in it can be pressed: the keyboard scrolls the list itself.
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
