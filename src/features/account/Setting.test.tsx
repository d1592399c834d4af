import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { createBackEnd } from '../../../backend/server'
import { Alert } from '../../platform/alert'
import { recordedCalls } from '../../platform/recorder'
import { resetAuthAction, type UserRecord } from '../../state/auths'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { Setting } from './Setting'

const backEnd = createBackEnd()
const customer = backEnd.world.customers[0]
const navigate = jest.fn()
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

const open = (params?: object) =>
  openScreen('Setting', Setting, { params, navigation: { navigate } })
const toggle = (name: string) => screen.getByRole('switch', { name })
const setRecord = (fields: Partial<UserRecord>) =>
  act(async () => {
    const session = store.getState().auths.authModel
    store.dispatch(resetAuthAction({ ...session, data: { ...session.data, ...fields } }))
  })

beforeEach(async () => {
  startApp(backEnd)
  backEnd.world.disturbances.length = 0
  await signInAs('restaurant')
  alert.mockClear()
})

it('saves changes one after the other, each with all settings', async () => {
  open()
  fireEvent.press(toggle(en.notificationSetting))
  fireEvent.press(toggle(en.emailSetting))
  fireEvent.press(screen.getByRole('combobox', { name: /^Document language/ }))
  fireEvent.press(await screen.findByRole('radio', { name: en.doc_lang_th_en }))
  expect(toggle(en.emailSetting)).not.toBeChecked()

  await waitFor(() =>
    expect(customer.record).toMatchObject({
      settings: [{ key: 'notification', value: '2' }],
      is_disable_email: true,
      pdf_lang: 'th_en',
    }),
  )
})

it('follows the customer’s record for unchanged settings, and undoes a failed change', async () => {
  const untouched = { settings: undefined, is_disable_email: 0, pdf_lang: null }
  Object.assign(customer.record, untouched)
  await setRecord(untouched)
  open()
  expect(toggle(en.notificationSetting)).toBeChecked()
  expect(toggle(en.emailSetting)).toBeChecked()
  await setRecord({ is_disable_email: '1' })
  expect(toggle(en.emailSetting)).not.toBeChecked()

  backEnd.world.disturbances.push({ path: '*/UpdateSetting', effect: 'fail', times: 1 })
  fireEvent.press(toggle(en.notificationSetting))
  expect(toggle(en.notificationSetting)).not.toBeChecked()
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', en.error))
  expect(toggle(en.notificationSetting)).toBeChecked()

  backEnd.world.disturbances.push({ path: '*/UpdateSetting', effect: 'dropAnswer', times: 1 })
  fireEvent.press(toggle(en.emailSetting))
  // This change is saved after the first one has ended.
  fireEvent.press(toggle(en.notificationSetting))
  await waitFor(() => expect(customer.record.settings?.[0].value).toBe('2'))
  expect(toggle(en.emailSetting)).toBeChecked()
  expect(alert).toHaveBeenCalledTimes(1)
})

it('shows the next customer no error about a change of the former one', async () => {
  const send = globalThis.fetch
  const waiting: (() => void)[] = []
  globalThis.fetch = async (input, init) => {
    const { url } = input instanceof Request ? input : { url: String(input) }
    if (url.endsWith('/UpdateSetting')) await new Promise<void>((go) => waiting.push(go))
    return send(input, init)
  }
  open()
  fireEvent.press(toggle(en.notificationSetting))
  await waitFor(() => expect(waiting).toHaveLength(1))
  await act(() => signInAs('household'))
  waiting[0]()
  await act(() => new Promise((resolve) => setImmediate(resolve)))
  expect(alert).not.toHaveBeenCalled()
})

it('changes the language of the app and opens the market', async () => {
  open()
  fireEvent.press(screen.getByRole('combobox', { name: /^Language/ }))
  fireEvent.press(await screen.findByRole('radio', { name: 'ภาษาไทย' }))
  expect(navigate).toHaveBeenCalledWith('Market')
  expect(store.getState().settings.langId).toBe('th')
})

it('offers marketing consent and account deletion, or the chat during a deletion request', async () => {
  await setRecord({ consent_policy_status: 'PENDING' })
  open()
  fireEvent.press(await screen.findByRole('button', { name: en.consentOptIn }))
  expect(navigate).toHaveBeenCalledWith('Consent')
  fireEvent.press(await screen.findByRole('button', { name: en.accountDeletionRequest }))
  customer.accountStatus = 'IN_PROGRESS'
  fireEvent.press(await screen.findByRole('button', { name: en.close }))
  fireEvent.press(await screen.findByRole('button', { name: en.accountDeletionCancel }))
  expect(recordedCalls('chat').at(-1)?.args).toEqual([['restaurant']])
  expect(screen.queryByRole('button', { name: en.accountDeletionRequest })).toBeNull()
  customer.accountStatus = undefined
})
