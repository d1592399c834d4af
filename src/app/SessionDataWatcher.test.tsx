import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { connectBackEnd } from '../../backend/testing'
import { useColdChainStore } from '../features/checkout/coldChainStore'
import { useConversionParamsStore } from '../features/product/conversionParams'
import { authAction, resetAuthAction } from '../state/auths'
import { ask } from '../state/operation'
import { updateSetting } from '../state/settings'
import { store } from '../state/store'
import { SessionDataWatcher } from './SessionDataWatcher'

const { world, app } = connectBackEnd()
const signIn = (customer: number) => {
  const { record, password } = world.customers[customer]
  return act(() => ask(authAction({ email: record.email, password })))
}
const unitNames = () =>
  useConversionParamsStore.getState().conversionParams.map((unit) => unit.name)

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation()
  render(
    <Provider store={store}>
      <SessionDataWatcher />
    </Provider>,
  )
})

it('loads the units in the language of the app, and again for another customer', async () => {
  const asked = jest.spyOn(app, 'request')
  const unitRequests = () =>
    asked.mock.calls.filter(([address]) => String(address).includes('/resources/units'))

  expect(unitNames()).toEqual([])
  await signIn(0)
  await waitFor(() => expect(unitNames()).toContain('แพ็ค'))
  const thaiNames = unitNames()

  act(() => void store.dispatch(updateSetting('langId', 'en')))
  await waitFor(() => expect(unitNames().join()).toMatch(/pack/i))
  expect(unitNames()).toHaveLength(thaiNames.length)

  const before = unitRequests().length
  await signIn(1)
  await waitFor(() => expect(unitRequests().length).toBeGreaterThan(before))
})

it('forgets which notices a customer has dismissed once nobody is signed in', async () => {
  await signIn(0)
  act(() => useColdChainStore.getState().setIsDontShowAgain(true))
  await signIn(1)
  expect(useColdChainStore.getState().isDontShowAgain).toBe(true)
  act(() => void store.dispatch(resetAuthAction({ reset: true })))
  expect(useColdChainStore.getState().isDontShowAgain).toBe(false)
})
