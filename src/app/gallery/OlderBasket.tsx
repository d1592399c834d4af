import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps, RouteName } from '../../core/routes'
import { LegacyBasket } from '../../features/cart/older/LegacyBasket'
import { setNavigation } from '../../state/nav'
import { store } from '../../state/store'
import { Panel } from './Panel'

const navigation = { navigate: () => {}, dispatch: () => {} } as unknown

/**
 * The older basket draws itself only on the route `Basket`, so this sets that route while it is
 * open.
 */
export function OlderBasket() {
  useEffect(() => {
    const { nav } = store.getState()
    store.dispatch(setNavigation({ ...nav, routeName: RouteName.BASKET }))
    return () => {
      store.dispatch(setNavigation(nav))
    }
  }, [])
  return (
    <Panel title="The older basket" isWide>
      <View style={styles.screen}>
        <LegacyBasket navigation={navigation as ScreenProps<'Basket'>['navigation']} />
      </View>
    </Panel>
  )
}

const styles = StyleSheet.create({ screen: { height: 640 } })
