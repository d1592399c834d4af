import { StyleSheet, type View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Touchable } from '../components/Shared/form/Touchable'
import { Typography } from '../components/Shared/text/Typography'
import { fonts, palette, spacing, typographyTokens } from '../components/Shared/tokens'
import { NavigationService } from '../core/NavigationService'
import { CONST_ROUTES } from '../core/routes'
import { FirebaseAnalytics, logNavigation } from '../engagement/analytics'
import { useScreenTitle } from '../platform/focus'
import { useAppSelector } from '../state/store'
import { useStrings } from '../state/strings'
import { DocumentIcon, MarketIcon, PaymentIcon, ReorderIcon } from './tabIcons'

/** In the order of the tabs. */
const items = [
  { name: 'home', route: CONST_ROUTES.MARKET, label: 'market', Icon: MarketIcon },
  { name: 're-order', route: CONST_ROUTES.REORDER, label: 'basket', Icon: ReorderIcon },
  { name: 'doc', route: CONST_ROUTES.ORDERHISTORY, label: 'orderStatus', Icon: DocumentIcon },
  { name: 'credit-card', route: CONST_ROUTES.PAYMENT, label: 'payment', Icon: PaymentIcon },
] as const

type TabRoute = (typeof items)[number]['route']

function reportPress(route: TabRoute, isHousehold: boolean) {
  if (route === CONST_ROUTES.REORDER) FirebaseAnalytics.logActivityByAction('select_reorder')
  else logNavigation(route === CONST_ROUTES.MARKET && isHousehold ? 'Household' : route)
}

/** The bar below the four tabs. */
export function CustomTabBarV2({ activeIndex }: { activeIndex: number }) {
  const strings = useStrings()
  const isHousehold = useAppSelector((state) => state.auths.authModel.data.is_end_user === true)

  const openTab = useScreenTitle<View>(strings[items[activeIndex].label])

  function open(route: TabRoute) {
    reportPress(route, isHousehold)
    NavigationService.navigate(route)
  }

  return (
    <SafeAreaView
      accessibilityRole="tablist"
      edges={['right', 'left', 'bottom']}
      style={styles.bar}
    >
      {items.map(({ name, route, label, Icon }, index) => {
        const isActive = index === activeIndex
        return (
          <Touchable
            key={name}
            ref={isActive ? openTab : undefined}
            accessibilityRole="tab"
            accessibilityLabel={strings[label]}
            accessibilityState={{ selected: isActive }}
            onPress={() => open(route)}
            style={styles.item}
          >
            <Icon color={isActive ? palette.primary : palette.blackTertiary} />
            <Typography numberOfLines={1} style={[styles.label, isActive && styles.activeLabel]}>
              {strings[label]}
            </Typography>
          </Touchable>
        )
      })}
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: palette.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: palette.lightGray,
  },
  item: {
    flex: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: spacing[1],
  },
  label: {
    fontFamily: fonts.regular,
    fontSize: typographyTokens.fontSizes['2xs'],
    color: palette.blackTertiary,
  },
  activeLabel: { color: palette.primary },
})
