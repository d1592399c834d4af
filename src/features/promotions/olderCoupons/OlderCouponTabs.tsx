import { StyleSheet, View } from 'react-native'

import { useStrings } from '../../../state/strings'
import { CouponTab } from '../parts/CouponTab'

interface OlderCouponTabsProps {
  isUsedTab: boolean
  onChange: (isUsedTab: boolean) => void
}

export function OlderCouponTabs({ isUsedTab, onChange }: OlderCouponTabsProps) {
  const { couponGet, couponUse } = useStrings()
  const tab = (title: string, isUsed: boolean) => (
    <CouponTab
      title={title}
      isActive={isUsedTab === isUsed}
      onTabPress={() => onChange(isUsed)}
      style={styles.tab}
    />
  )
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {tab(couponGet, false)}
      {tab(couponUse, true)}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: { minHeight: 60, borderBottomWidth: 4 },
})
