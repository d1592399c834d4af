import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { toast, useOpenToasts } from '../../../components/Shared/dialogs/toastStore'
import { EN_PRIVACY_WEBVIEW, TH_PRIVACY_WEBVIEW } from '../../../core/config'
import { ConsentType } from '../../../core/customer'
import { useModalManagerStore } from '../../../dialogs/modalStore'
import { Alert } from '../../../platform/alert'
import { resetAuthAction } from '../../../state/auths'
import { ask } from '../../../state/operation'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { userAuthAction } from '../../../state/users'
import { en } from '../../../strings/texts'
import { openScreen, people, signInAs, startApp } from '../../../testing'
import { CONSENT_MODAL_ITEM, ConsentManager } from './ConsentManager'
import { ConsentContent } from './ConsentParts'
import { ConsentScreen } from './ConsentScreen'
import { useUserConsentStore } from './consentStore'
import { Policy } from './Policy'

const DAY_MS = 24 * 60 * 60 * 1000
const { email } = people.restaurant
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const navigate = jest.fn()
let backEnd = startApp()

const statusAtServer = () => backEnd.world.customers[0].record.consent_policy_status
const isAsked = () =>
  useModalManagerStore.getState().modalList.some(({ type }) => type === 'CONSENT')
const isThanked = () => useOpenToasts.getState().toasts.length > 0
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const disturb = (effect: 'cut' | 'dropAnswer') =>
  backEnd.world.disturbances.push({ path: '/oms/pdpa/consent/*', effect, times: 1 })

const openDialog = () =>
  render(
    <Provider store={store}>
      <ConsentManager isVisible />
    </Provider>,
  )

beforeEach(async () => {
  backEnd = startApp()
  jest.clearAllMocks()
  toast.hideAll()
  store.dispatch(resetAuthAction({ reset: true }))
  useUserConsentStore.getState().resetUserConsentStore()
  backEnd.world.customers[0].record.consent_policy_status = ConsentType.PENDING
})

it.each([
  ['at once', '', 0, true],
  ['at once after another customer', 'other@kitchen.example', 1, true],
  ['not again after 28 days', email, 28.9, false],
  ['again after 29 days', email, 29, true],
])('asks a customer %s', async (_, currentUserEmail, daysAgo, expected) => {
  const lastShowDate = new Date(Date.now() - daysAgo * DAY_MS).toISOString()
  useUserConsentStore.setState({ currentUserEmail, lastShowDate })
  await signInAs('restaurant')
  openDialog()
  expect(isAsked()).toBe(expected)
  expect(useUserConsentStore.getState()).toMatchObject({ currentUserEmail: email })
  expect(useUserConsentStore.getState().lastShowDate === lastShowDate).toBe(!expected)
})

it('does not ask guests, or customers who have agreed, even on another screen', async () => {
  openDialog()
  expect(isAsked()).toBe(false)
  await act(() => signInAs('household'))
  expect(isAsked()).toBe(false)

  await act(() => signInAs('restaurant'))
  expect(isAsked()).toBe(true)
  backEnd.world.customers[0].record.consent_policy_status = ConsentType.ACCEPT
  await act(async () => {
    const refreshed = await ask(userAuthAction())
    store.dispatch(resetAuthAction(refreshed ?? {}))
  })
  expect(isAsked()).toBe(false)
})

it.each([
  [en.button.accept, ConsentType.ACCEPT, true],
  [en.button.decline, ConsentType.OPT_OUT, false],
  [en.close, ConsentType.PENDING, false],
])('takes "%s" as an answer, and thanks only for the consent', async (button, status, thanks) => {
  await signInAs('restaurant')
  openDialog()
  press(button)
  expect(isAsked()).toBe(false)
  await waitFor(() => expect(statusAtServer()).toBe(status))
  if (thanks) await waitFor(() => expect(isThanked()).toBe(true))
  expect([isThanked(), alert.mock.calls.length]).toEqual([thanks, 0])
})

it('reports a lost answer and asks again, and notices when the server has saved it after all', async () => {
  await signInAs('restaurant')
  openDialog()
  disturb('cut')
  press(en.button.accept)
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
  expect([isThanked(), isAsked()]).toEqual([false, false])
  act(() => alert.mock.lastCall?.[2]?.[0]?.onPress?.())
  expect(isAsked()).toBe(true)

  disturb('dropAnswer')
  press(en.button.accept)
  await waitFor(() => expect(isThanked()).toBe(true))
  expect(alert).toHaveBeenCalledTimes(1)
})

it('shows no thanks to the next customer for the answer of the former one', async () => {
  await signInAs('restaurant')
  openDialog()
  jest.useFakeTimers()
  backEnd.world.disturbances.push({ path: '/oms/pdpa/consent/*', delayMs: 300, times: 1 })
  press(en.button.accept)
  await act(() => signInAs('household'))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  jest.useRealTimers()
  expect([statusAtServer(), isThanked(), alert.mock.calls.length]).toEqual(['ACCEPT', false, 0])
})

it('lets a customer join from the settings, and try again after a failure', async () => {
  await signInAs('restaurant')
  openScreen('Consent', ConsentScreen, { navigation: { navigate } })
  disturb('cut')
  press(en.button.accept)
  await waitFor(() => expect(alert).toHaveBeenCalledWith(en.error))
  expect([isThanked(), statusAtServer()]).toEqual([false, 'PENDING'])

  press(en.button.accept)
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('Market'))
  expect([isThanked(), statusAtServer()]).toEqual([true, 'ACCEPT'])
})

it('goes back after a refusal, but not if the customer has already left the screen', async () => {
  await signInAs('restaurant')
  const goBackTooLate = jest.fn()
  const left = openScreen('Consent', ConsentScreen, { navigation: { goBack: goBackTooLate } })
  press(en.button.decline)
  await waitFor(() => expect(statusAtServer()).toBe('OPT-OUT'))
  left.unmount()

  const goBack = jest.fn()
  useModalManagerStore.getState().addModal(CONSENT_MODAL_ITEM)
  openScreen('Consent', ConsentScreen, { navigation: { goBack } })
  press(en.button.decline)
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1))
  expect(goBackTooLate).not.toHaveBeenCalled()
  expect(isAsked()).toBe(false)
})

it.each([
  ['th', TH_PRIVACY_WEBVIEW],
  ['en', EN_PRIVACY_WEBVIEW],
])('opens the privacy policy in the language %s', (language, address) => {
  const open = jest.fn()
  store.dispatch(updateSetting('langId', language))
  render(
    <Provider store={store}>
      <ConsentContent onMoreDetailsPress={open} />
    </Provider>,
  )
  fireEvent.press(screen.getByText(en.clickForDetails))
  expect(open).toHaveBeenCalledWith(address)
})

it('saves that a customer has agreed to the privacy policy', async () => {
  await signInAs('restaurant')
  const { record } = backEnd.world.customers[0]
  record.privacy_policy_status = ''
  openScreen('Policy', Policy, { navigation: { navigate } })
  press(en.confirm)
  fireEvent.press(screen.getByRole('checkbox'))
  expect(record.privacy_policy_status).toBe('')
  backEnd.world.disturbances.push({ path: '*/SavePrivacyPolicy', effect: 'dropAnswer', times: 1 })
  press(en.confirm)
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('Market'))
  expect(record.privacy_policy_status).toBe('ACCEPT')
})
