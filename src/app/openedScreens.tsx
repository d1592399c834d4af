import {
  NavigationContext,
  StackActions,
  useIsFocused,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useEffect, useMemo, useState, type ComponentType } from 'react'

import { isDialogOpen } from '../components/Shared/dialogs/Layer'
import { ContentLoading } from '../components/Shared/page/ContentLoading'
import { Guard } from '../components/Shared/page/Guard'
import { NavigationService } from '../core/NavigationService'
import { factsOf, type RouteName, type ScreenName, type ScreenProps } from '../core/routes'
import { AboveKeyboard } from '../platform/aboveKeyboard'
import { deviceOs } from '../platform/device'
import { useOpening } from '../platform/secondPress'
import { useAppSelector } from '../state/store'
import { BrokenScreen } from './BrokenScreen'
import { firstScreens } from './firstScreens'
import { loadedCode, loadScreens } from './laterCode'

interface KitProps {
  navigation: NavigationProp<ParamListBase>
  route: { key: string; name: string; params?: object }
}

interface Visit {
  customerId?: number
  /**
   * The customer has changed while the screen was in the background: it starts afresh when it is
   * shown again.
   */
  isOver?: boolean
  /** The params with which a former customer opened the screen. */
  formerParams?: object
  count: number
}

/** Resets a screen when the customer changes, so that no customer sees the data of another. */
function useVisit({ name, params }: KitProps['route']) {
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const isFocused = useIsFocused()
  const [last, setVisit] = useState<Visit>({ customerId, count: 0 })

  function nextVisit(): Visit {
    const { customerId: owner, isOver, formerParams, count } = last
    const newVisit = { customerId, count: count + 1, formerParams: formerParams ?? params }
    if (isOver) return isFocused ? newVisit : last
    if (owner === customerId) return last
    // A screen that a guest has opened stays as it is after the sign-in.
    if (!owner || factsOf(name).signsIn) return { ...last, customerId }
    if (!isFocused) return { ...last, isOver: true, formerParams: params }
    // After a sign-out, the screen in front is hidden until the app restarts.
    return customerId ? { ...newVisit, formerParams: params } : last
  }
  const visit = nextVisit()
  if (visit !== last) setVisit(visit)

  const isFormer = params === visit.formerParams && factsOf(name).isPersonal
  return {
    count: visit.count,
    isShown: !visit.isOver && visit.customerId === customerId,
    params: isFormer ? undefined : params,
  }
}

/**
 * Gives a screen the props that it expects. Its `navigate` reaches the whole app, while that of
 * React Navigation reaches only nearby screens. Its `replace` replaces this screen, even if another
 * one is in front of it. Its `params` are never undefined.
 */
function adapted(name: ScreenName) {
  const Screen = screenFor(name)
  return function OpenedScreen({ navigation, route }: KitProps) {
    const visit = useVisit(route)
    useOpening(useIsFocused())
    const { params } = visit
    // Memoised separately: otherwise a screen that sets its own params would run its effects again.
    const ownNavigation = useMemo(
      () => ({
        ...navigation,
        navigate: NavigationService.navigate,
        replace: (next: string, nextParams?: object) =>
          navigation.dispatch(({ key: target }) => ({
            ...StackActions.replace(next, nextParams),
            source: route.key,
            target,
          })),
      }),
      [navigation, route.key],
    )
    const ownRoute = useMemo(() => ({ ...route, params: params ?? {} }), [route, params])
    const props = { navigation: ownNavigation, route: ownRoute }
    if (!visit.isShown) return null
    const drawn = (
      <Guard
        key={visit.count}
        fallback={(drawAnew) => <BrokenScreen navigation={navigation} onTryAgain={drawAnew} />}
      >
        <Screen {...(props as unknown as ScreenProps<RouteName>)} />
      </Guard>
    )
    return (
      <NavigationContext.Provider value={props.navigation as NavigationProp<ParamListBase>}>
        {/* On Android, `AppRoot` ends the whole app above the keyboard. */}
        {deviceOs() === 'ios' ? (
          <AboveKeyboard isInFront={() => navigation.isFocused() && !isDialogOpen()}>
            {drawn}
          </AboveKeyboard>
        ) : (
          drawn
        )}
      </NavigationContext.Provider>
    )
  }
}

type Screen = ComponentType<ScreenProps<RouteName>>

function screenFor(name: ScreenName): Screen {
  if (name in firstScreens) return firstScreens[name as keyof typeof firstScreens]() as Screen
  return function LaterScreen(props) {
    // Does not suspend: React would first draw everything that the screens behind this one draw in
    // advance.
    const [code, setCode] = useState(loadedCode)
    const [error, setError] = useState<Error>()
    useEffect(() => {
      if (!code) loadScreens().then(setCode, setError)
    }, [code])

    if (error) throw error
    if (!code) return <ContentLoading />
    const Screen = code.screens[name]() as Screen
    return <Screen {...props} />
  }
}

const opened = new Map<ScreenName, ComponentType<KitProps>>()

/** For `getComponent` of a navigator, which must return the same component each time. */
export function screenOf(name: ScreenName) {
  return () => {
    const known = opened.get(name)
    if (known) return known
    const screen = adapted(name)
    opened.set(name, screen)
    return screen
  }
}
