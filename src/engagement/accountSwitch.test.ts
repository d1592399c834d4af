import { isSignedIn } from '../core/session'
import { ModalPriority, ModalTypes, useModalManagerStore } from '../dialogs/modalStore'
import { signIn } from '../features/registration/signIn'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { store } from '../state/store'
import { people, startApp } from '../testing'
import { switchAccount } from './accountSwitch'

it('makes another saved account the signed-in customer for every service', async () => {
  startApp()
  await signIn(people.restaurant)
  await signIn(people.household)
  const [restaurant, household] = store.getState().accountList
  expect(household?.is_active).toBe(true)
  const dialog = { priority: ModalPriority.HIGH, targetRoute: ['Market'] }
  useModalManagerStore.getState().addModal({ type: ModalTypes.OVER_DUE, ...dialog })
  useModalManagerStore.getState().addModal({ type: ModalTypes.FORCE_UPDATE, ...dialog })
  forgetRecordedCalls()
  const asked = jest.spyOn(globalThis, 'fetch')

  await switchAccount(restaurant!)

  const { auths, accountList } = store.getState()
  expect(auths.authModel.data.token).toBe(restaurant?.data.token)
  expect((await isSignedIn())?.data?.token).toBe(restaurant?.data.token)
  expect(accountList.map(({ data, is_active }) => [data.email, is_active])).toEqual([
    [people.household.email, false],
    [people.restaurant.email, true],
  ])
  // The chat forgets the former customer before it hears of the next one.
  expect(recordedCalls('chat')[0]?.call).toBe('resetChatUser')
  expect(useModalManagerStore.getState().modalList.map(({ type }) => type)).toEqual([
    ModalTypes.FORCE_UPDATE,
  ])
  const replies = await Promise.all(asked.mock.results.map(({ value }): Promise<Response> => value))
  const cookies = replies.map(({ headers }) => headers.get('set-cookie'))
  expect(cookies).toContainEqual(expect.stringMatching(/^web_session=;/))
})
