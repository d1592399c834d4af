import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useMemo, type ComponentType } from 'react'

import { Guard } from '../components/Shared/page/Guard'
import { NavigationService } from '../core/NavigationService'
import type { RouteName, ScreenProps } from '../core/routes'
import { BrokenScreen } from './BrokenScreen'
import { screens, type NavigatorName } from './screens'

type ScreenName = Exclude<RouteName, NavigatorName>

interface KitProps {
  navigation: NavigationProp<ParamListBase>
  route: { key: string; name: string; params?: object }
}

/**
 * What a screen receives: the `navigate` of the whole app in place of its own navigator's, which
 * knows only its neighbours, and a record of params even when it was opened without any.
 */
function adapted(Screen: ComponentType<ScreenProps<RouteName>>) {
  return function OpenedScreen({ navigation, route }: KitProps) {
    const props = useMemo(
      () => ({
        navigation: { ...navigation, navigate: NavigationService.navigate },
        route: { ...route, params: route.params ?? {} },
      }),
      [navigation, route],
    )
    return (
      <NavigationContext.Provider value={props.navigation as NavigationProp<ParamListBase>}>
        <Guard
          fallback={(drawAnew) => <BrokenScreen navigation={navigation} onTryAgain={drawAnew} />}
        >
          <Screen {...(props as unknown as ScreenProps<RouteName>)} />
        </Guard>
      </NavigationContext.Provider>
    )
  }
}

const opened = new Map<ScreenName, ComponentType<KitProps>>()

/** For `getComponent` of a navigator: the same component each time. */
export function screenOf(name: ScreenName) {
  return () => {
    const known = opened.get(name)
    if (known) return known
    const screen = adapted(screens[name]() as ComponentType<ScreenProps<RouteName>>)
    opened.set(name, screen)
    return screen
  }
}
