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
import { factsOf, type RouteName, type ScreenProps } from '../core/routes'
import { AboveKeyboard } from '../platform/aboveKeyboard'
import { deviceOs } from '../platform/device'
import { useOpening } from '../platform/secondPress'
import { useAppSelector } from '../state/store'
import { BrokenScreen } from './BrokenScreen'
import { firstScreens } from './firstScreens'
import { loadLaterCode, useLaterCode } from './laterCode'
import type { NavigatorName } from './screens'

type ScreenName = Exclude<RouteName, NavigatorName>

interface KitProps {
  navigation: NavigationProp<ParamListBase>
  route: { key: string; name: string; params?: object }
}

interface Visit {
  customerId?: number
  /** Its customer has left; the next one to come finds the screen as it opens. */
  isOver?: boolean
  /** What a former customer opened the screen with. */
  formerParams?: object
  count: number
}

/** Nothing that a screen holds of one customer is drawn for another. */
function useVisit({ name, params }: KitProps['route']) {
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const isFocused = useIsFocused()
  const [last, setVisit] = useState<Visit>({ customerId, count: 0 })

  function nextVisit(): Visit {
    const { customerId: owner, isOver, formerParams, count } = last
    const newVisit = { customerId, count: count + 1, formerParams: formerParams ?? params }
    if (isOver) return isFocused ? newVisit : last
    if (owner === customerId) return last
    // What a guest has opened goes on after the sign-in.
    if (!owner || factsOf(name).signsIn) return { ...last, customerId }
    if (!isFocused) return { ...last, isOver: true, formerParams: params }
    // The page from which somebody signs out has nothing to ask for a guest.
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
 * What a screen receives: the `navigate` of the whole app in place of its own navigator's, which
 * knows only its neighbours, a `replace` that takes the place of the screen itself, also once another
 * one lies in front of it, and a record of params even when it was opened without any.
 */
function adapted(name: ScreenName) {
  const Screen = screenFor(name)
  return function OpenedScreen({ navigation, route }: KitProps) {
    const visit = useVisit(route)
    useOpening(useIsFocused())
    const { params } = visit
    // Apart, since a screen that writes its own params would otherwise start its effects anew.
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
        {/* On Android the whole app ends above the keyboard. */}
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
    // It does not suspend: React would first draw all that the screens behind it draw ahead.
    const code = useLaterCode()
    const [error, setError] = useState<Error>()
    useEffect(() => {
      loadLaterCode().catch(setError)
    }, [])

    if (!code && error) throw error
    if (!code) return <ContentLoading />
    const Screen = code.screens[name as keyof typeof code.screens]() as Screen
    return <Screen {...props} />
  }
}

const opened = new Map<ScreenName, ComponentType<KitProps>>()

/** For `getComponent` of a navigator: the same component each time. */
export function screenOf(name: ScreenName) {
  return () => {
    const known = opened.get(name)
    if (known) return known
    const screen = adapted(name)
    opened.set(name, screen)
    return screen
  }
}
