import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { palette } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { useStrings } from '../../state/strings'
import { PromoCodeActiveList, PromoCodeUsedList } from './parts/CouponLists'
import { CouponTab } from './parts/CouponTab'
import { useWallet } from './parts/useWallet'

/** The customer's promo codes, and those already used. */
export function PromoCodeWallet({ navigation }: ScreenProps<'PromoCodeWallet'>) {
  const strings = useStrings()
  const wallet = useWallet()
  const [isUsedTab, setIsUsedTab] = useState(false)
  const refreshing = { isRefreshing: wallet.isRefreshing, onRefresh: wallet.refresh }

  function content() {
    if (wallet.isLoading) return <ContentLoading />
    const list = isUsedTab ? wallet.used : wallet.usable
    if (!list) return <TryAgain onPress={wallet.reload} />
    return isUsedTab ? (
      <PromoCodeUsedList items={wallet.used} {...refreshing} />
    ) : (
      <PromoCodeActiveList items={wallet.usable} {...refreshing} />
    )
  }

  return (
    <ScreenContainer
      disableScrollView
      style={styles.screen}
      headerComponent={
        <PromoCodeWalletHeader title={strings.myCoupons} onBack={() => navigation.goBack()} />
      }
    >
      <View accessibilityRole="tablist" style={styles.tabs}>
        <CouponTab
          title={strings.coupon_usable}
          isActive={!isUsedTab}
          onTabPress={() => setIsUsedTab(false)}
        />
        <CouponTab
          title={strings.coupon_used}
          isActive={isUsedTab}
          onTabPress={() => setIsUsedTab(true)}
        />
      </View>
      {content()}
    </ScreenContainer>
  )
}

const PromoCodeWalletHeader = ({ title, onBack }: { title: string; onBack: () => void }) => (
  <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={onBack} />
)

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.background },
  tabs: { flexDirection: 'row', backgroundColor: palette.white },
})
