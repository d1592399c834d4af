import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'

import { logError } from './log'
import { factsOf, isRouteName, pathTo, type Navigate, type RouteName } from './routes'

interface TopLevelNavigator {
  dispatch: (action: NavigationAction) => void
  canGoBack: () => boolean
  isReady: () => boolean
  getRootState: () => NavigationState | undefined
}

let navigator: TopLevelNavigator | null = null
let reportReady: () => void
const nextNavigator = () =>
  new Promise<void>((resolve) => {
    reportReady = resolve
  })
let ready = nextNavigator()

/**
 * One action that opens a route at any depth, also inside a tab or stack that is not mounted yet.
 * If the route is open already, the action returns to it and merges the params.
 */
function actionTo(name: RouteName, params?: object) {
  const [outermost, ...inner] = pathTo(name)
  const innerParams = inner.reduceRight<object | undefined>(
    // The first screen of an unmounted stack lies below the one that is opened, so "back" works.
    (below, screen) => ({ screen, params: below, initial: false, pop: true, merge: true }),
    params,
  )
  return CommonActions.navigate(outermost ?? name, innerParams, { pop: true, merge: true })
}

/** Opens a route whose name came from outside the app; an unknown name is logged and dropped. */
function navigateByName(name: string, params?: object) {
  try {
    if (!isRouteName(name)) throw new Error('No such route')
    if (!navigator?.isReady()) throw new Error('No navigator yet')
    navigator.dispatch(actionTo(name, params))
  } catch (error) {
    // Only the name is logged: params can hold a password, or the address of a page with a session.
    logError(`${name} navigate`, error)
  }
}

/** The names of the screen in front and of those below it. Of the tabs only the open one. */
function openScreens(state: NavigationState | PartialState<NavigationState>): string[] {
  const { routes, index = routes.length - 1, type } = state
  const open = type === 'stack' ? routes : routes.slice(index, index + 1)
  return open.flatMap((route) => (route.state ? openScreens(route.state) : [route.name]))
}

const navigate: Navigate = (name, ...[params]) => navigateByName(name, params)

/** Moves between routes from anywhere. Nothing here ever throws. */
export const NavigationService = {
  setTopLevelNavigator(topLevelNavigator: TopLevelNavigator) {
    navigator = topLevelNavigator
    reportReady()
  },
  /** Android may start the new screens before it ends the old ones, such as for a new font size. */
  forget(topLevelNavigator: TopLevelNavigator) {
    if (navigator !== topLevelNavigator) return
    navigator = null
    ready = nextNavigator()
  },
  /** Resolves once screens can be opened. */
  whenReady: () => ready,
  navigate,
  navigateByName,
  /** Whether a screen with `holdsWork` is in front, or "back" leads to one. */
  isWorkOpen() {
    const state = navigator?.getRootState()
    return Boolean(state && openScreens(state).some((name) => factsOf(name).holdsWork))
  },
  /** Returns false when there is no screen to go back to. */
  goBack() {
    const canGoBack = Boolean(navigator?.isReady() && navigator.canGoBack())
    if (canGoBack) navigator?.dispatch(CommonActions.goBack())
    return canGoBack
  },
}
