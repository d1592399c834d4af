import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { gradingOf } from '../../../../backend/seed/points'
import type { createBackEnd } from '../../../../backend/server'
import type { PageName } from '../../../core/routes'
import { WebView } from '../../../platform/webView'
import { setNavigation } from '../../../state/nav'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { GradeProgressHeader } from './GradeProgressHeader'
import { Privilege } from './Privilege'
import { PrivilegeTerm } from './PrivilegeTerm'
import { withRedeemList } from './withRedeemList'

let backEnd: ReturnType<typeof createBackEnd>
let asked: string[]

const open = (routeName: PageName) => act(() => store.dispatch(setNavigation({ routeName })))

/** Signs the household in with this number of points, in the first grade. */
async function signInWith(points: number) {
  backEnd.world.customers[1].record.grading = gradingOf(320, points)
  await signInAs('household')
}

beforeEach(() => {
  backEnd = startApp()
  open('Market')
  asked = []
  const send = globalThis.fetch
  globalThis.fetch = (input, init) => {
    const { pathname } = new URL(String(input instanceof Request ? input.url : input))
    asked.push(pathname.replace('/baseapi/Grading/', ''))
    return send(input, init)
  }
})

const openPrivileges = () => {
  open('Privilege')
  // The navigator has no route for `Privilege`, so it is drawn on another one.
  openScreen('Coin', ({ navigation }) => (
    <Privilege navigation={{ ...navigation, dispatch: () => {} }} />
  ))
}
const button = (name: string | RegExp) => screen.getByRole('button', { name })
const redeemedCodes = () =>
  backEnd.world.promoCodes
    .filter(({ code }) => code.startsWith('POINT'))
    .map(({ volume }) => volume)

it('exchanges points for one code, however often OK is pressed', async () => {
  await signInWith(1000)
  openPrivileges()
  fireEvent.press(await screen.findByRole('button', { name: /฿50 off/ }))
  const more = await screen.findByRole('button', { name: en.increaseQuantity })
  expect(button(en.decreaseQuantity)).toBeDisabled()
  for (let press = 0; press < 4; press += 1) fireEvent.press(more)
  expect(screen.getByText('3')).toBeOnTheScreen()
  expect(screen.getByText('-600')).toBeOnTheScreen()
  expect(more).toBeDisabled()

  const ok = button(en.ok)
  fireEvent.press(ok)
  fireEvent.press(ok)
  expect(await screen.findByText('Points redeemed')).toBeOnTheScreen()
  expect(redeemedCodes()).toEqual([150])

  fireEvent.press(button(en.switchOk2))
  await waitFor(() =>
    expect(store.getState().users.userAuthModel?.data?.grading.current_point).toBe(400),
  )
  expect(asked.filter((path) => path === 'ConverPointToPromo')).toHaveLength(1)
})

it('opens no sheet for rewards that the customer cannot get', async () => {
  await signInWith(300)
  openPrivileges()
  expect(await screen.findByRole('button', { name: /Olive oil/ })).toBeDisabled()
  expect(button(/salmon/)).toBeDisabled()
  fireEvent.press(button(/Jasmine rice/))
  expect(await screen.findByText(new RegExp(en.alertPoint))).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.ok })).toBeNull()
})

it('counts missing numbers as 0', async () => {
  const { record } = backEnd.world.customers[1]
  record.grading = Object.assign(gradingOf(0), { current_point: null, point_to_achieve: null })
  await signInAs('household')
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const { url } = new Request(input, init)
    if (!url.endsWith('GetMasterRedeemPoints')) return send(input, init)
    const items = [null, { redeem_item_id: 1, current_grading: null, next_grading: null }]
    return Response.json({ is_success: true, data: { items }, messages: null })
  }
  openPrivileges()
  fireEvent.press(await screen.findByRole('button', { name: /X,xxx/ }))
  expect(await screen.findByRole('button', { name: en.ok })).toBeOnTheScreen()
  expect(screen.getByText('0/0')).toBeOnTheScreen()
})

it('offers credit as one unit without a price, which the server may refuse', async () => {
  await signInWith(300)
  openPrivileges()
  fireEvent.press(await screen.findByRole('button', { name: /credit/ }))
  fireEvent.press(await screen.findByRole('button', { name: en.ok }))
  expect(await screen.findByText(/Not enough points/)).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.increaseQuantity })).toBeNull()
})

it.each([
  ['the first grade', 320, ['320/500', '180', '→ Gold'], 64],
  ['the top grade', 5200, undefined, undefined],
])('shows the progress from %s', async (_, collected, texts, percent) => {
  backEnd.world.customers[1].record.grading = gradingOf(collected)
  await signInAs('household')
  render(
    <Provider store={store}>
      <GradeProgressHeader />
    </Provider>,
  )
  if (!texts) return expect(screen.toJSON()).toBeNull()
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen()
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ now: percent })
})

it('loads the rewards when the privileges open, not at each render', async () => {
  await signInWith(300)
  const Wrapped = withRedeemList(({ text }: { text: string }) => <Text>{text}</Text>)
  const draw = (text: string) => (
    <Provider store={store}>
      <Wrapped text={text} />
    </Provider>
  )
  const { rerender } = render(draw('first'))
  expect(asked).not.toContain('GetMasterRedeemPoints')
  open('Privilege')
  await waitFor(() =>
    expect(store.getState().grading.getMasterRedeemPointsModel).toMatchObject({ is_success: true }),
  )
  rerender(draw('second'))
  expect(screen.getByText('second')).toBeOnTheScreen()
  expect(asked.filter((path) => path === 'GetMasterRedeemPoints')).toHaveLength(1)
})

it('opens the terms in the language of the app, without signing in', () => {
  openScreen('PrivilegeTerm', PrivilegeTerm)
  const { source } = screen.UNSAFE_getByType(WebView).props
  expect(source).toEqual({ uri: expect.stringMatching(/[^/]\/en\/privilege\/policy$/) })
  act(() => store.dispatch(updateSetting('langId', 'th')))
  expect(screen.UNSAFE_getByType(WebView).props.source.uri).not.toContain('/en/')
})
