import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { configure, render } from '@testing-library/react-native'
import { Profiler, type ComponentType } from 'react'
import { Provider } from 'react-redux'

import { createBackEnd } from '../backend/server'
import { connectApp } from '../backend/testing'
import { queryClient } from './core/requests'
import type { RouteName, ScreenNavigation, ScreenProps } from './core/routes'
import { signIn } from './features/registration/signIn'
import { resetAuthAction } from './state/auths'
import { updateSetting } from './state/settings'
import { store } from './state/store'
import { updateStrings } from './state/strings'

// Tests can be slow on a busy machine.
configure({ asyncUtilTimeout: 15000 })

// The cart of a signed-in customer would go on sending requests after the tests have ended.
afterAll(() => void store.dispatch(resetAuthAction({ reset: true })))

export const people = {
  restaurant: { email: 'restaurant@morvella.example', password: 'Kitchen2026' },
  household: { email: 'household@morvella.example', password: 'Family2026' },
}

export const signInAs = (who: keyof typeof people) => signIn(people[who])

/** Starts the app in English, with an empty cache and a local back end. */
export function startApp(backEnd = createBackEnd()) {
  connectApp(backEnd.app)
  queryClient.clear()
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  store.dispatch(updateSetting('langId', 'en'))
  store.dispatch(updateStrings('en'))
  return backEnd
}

const Stack = createNativeStackNavigator()

interface Opening<Name extends RouteName> {
  params?: object
  /** Replaces functions of the screen's `navigation`. */
  navigation?: Partial<ScreenNavigation<Name>>
}

type Drawn = ReturnType<ReturnType<typeof render>['toJSON']> | string

/** Phones crash on a text or a 0 outside of a text element, while browsers show it. */
export function expectTextsInPlace(drawn: Drawn, parent = '') {
  if (typeof drawn === 'string') {
    if (!parent.startsWith('Text')) throw new Error(`"${drawn}" lies in a ${parent}, not in a Text`)
  } else if (Array.isArray(drawn)) {
    drawn.forEach((part) => expectTextsInPlace(part, parent))
  } else {
    drawn?.children?.forEach((child) => expectTextsInPlace(child, drawn.type))
  }
}

type Element = Exclude<Drawn, string | unknown[] | null>
const elementsIn = (drawn: Drawn): Element[] =>
  [drawn ?? []].flat().flatMap((part) => {
    if (typeof part === 'string') return []
    return [part, ...(part.children ?? []).flatMap((child) => elementsIn(child))]
  })

/**
 * While a text field has the focus, the first press into a list only closes the keyboard, unless
 * the list says otherwise.
 */
function expectFirstPressToCount(drawn: Drawn) {
  const elements = elementsIn(drawn)
  if (!elements.some(({ type }) => type === 'TextInput')) return
  for (const list of elements.filter(({ type }) => type === 'RCTScrollView')) {
    if (list.props.keyboardShouldPersistTaps) continue
    const hasButtons = elementsIn(list).some(({ props }) => props.onClick)
    if (hasButtons) throw new Error(`${list.props.testID} swallows the first press after typing`)
  }
}

/** Opens a screen in a stack of its own. */
export function openScreen<Name extends RouteName>(
  name: Name,
  Screen: ComponentType<ScreenProps<Name>>,
  { params, navigation: replaced }: Opening<Name> = {},
) {
  let opened: ReturnType<typeof render> | undefined
  function check() {
    const drawn = opened?.toJSON() ?? null
    expectTextsInPlace(drawn)
    expectFirstPressToCount(drawn)
  }
  opened = render(
    <Profiler id={name} onRender={check}>
      <Provider store={store}>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name={name} initialParams={params}>
              {(props) => {
                const { navigation, route } = props as unknown as ScreenProps<Name>
                return (
                  <Screen
                    navigation={{ ...navigation, ...replaced }}
                    route={{ ...route, params: route.params ?? {} }}
                  />
                )
              }}
            </Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </Profiler>,
  )
  check()
  return opened
}
