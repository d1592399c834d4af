import { useNavigation } from '@react-navigation/native'
import { useEffect, type ReactNode } from 'react'

import { Button } from '../../components/Shared/form/Button'
import { BLOG_WEBVIEW } from '../../core/config'
import type { PageName } from '../../core/routes'
import { MarketLegacy } from '../../features/market/older/MarketLegacy'
import { CampaignWebView } from '../../features/market/webPages/CampaignWebView'
import {
  PaymentFeatureSwitch,
  RefundScreenSwitch,
} from '../../features/payments/older/screenSwitches'
import { MyCouponsScreen } from '../../features/promotions/olderCoupons/MyCouponsScreen'
import { PromoCodeLegacyScreen } from '../../features/promotions/olderCoupons/PromoCodeLegacyScreen'
import { Privilege } from '../../features/promotions/privileges/Privilege'
import { SignUpSuccess } from '../../features/registration/signUp/SignUpSuccess'
import { setNavigation } from '../../state/nav'
import { store } from '../../state/store'
import { Panel } from './Panel'

interface Leaving {
  goBack: () => void
}

const info = { totalCartWithVat: 2000, carts: [] }

const nowhere = { navigate: () => {}, dispatch: () => {} }
const banner = { campaign_name: 'Morvella', link: BLOG_WEBVIEW }

/** Pages that no route opens. Each key is the route name that the page expects. */
export const pages = {
  CampaignWebView: () => (
    <CampaignWebView navigation={nowhere} route={{ params: { item: banner } }} />
  ),
  MarketLegacy: () => <MarketLegacy navigation={nowhere} isFocused />,
  MyCouponsScreen: (navigation: Leaving) => <MyCouponsScreen navigation={navigation} />,
  PaymentFeatureSwitch: () => <PaymentFeatureSwitch />,
  RefundScreenSwitch: () => <RefundScreenSwitch />,
  PromoCode: (navigation: Leaving) => (
    <PromoCodeLegacyScreen navigation={navigation} route={{ params: { info } }} />
  ),
  Privilege: () => <Privilege navigation={nowhere} />,
  SignUpSuccess: () => <SignUpSuccess navigation={{ reset: () => {} }} route={{ params: {} }} />,
} satisfies Record<string, (navigation: Leaving) => ReactNode>

const names = Object.keys(pages) as (keyof typeof pages)[]

export function PageButtons() {
  const navigation = useNavigation<{ navigate: (page: string) => void }>()
  return (
    <Panel title="Pages without a route">
      {names.map((name) => (
        <Button key={name} label={name} variant="gray" onPress={() => navigation.navigate(name)} />
      ))}
    </Panel>
  )
}

/**
 * Draws one of `pages`, and sets its name as the current route, because some pages wait for that.
 */
export function Page({ name }: { name: keyof typeof pages }) {
  const navigation = useNavigation()
  useEffect(() => {
    const { nav } = store.getState()
    store.dispatch(setNavigation({ routeName: name as PageName, lastRouteName: nav.routeName }))
    return () => void store.dispatch(setNavigation(nav))
  }, [name])
  return pages[name](navigation)
}
