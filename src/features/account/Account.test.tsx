import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { createBackEnd } from '../../../backend/server'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { useModalManagerStore } from '../../dialogs/modalStore'
import { Alert } from '../../platform/alert'
import * as device from '../../platform/device'
import { plainStore } from '../../platform/keyValueStore'
import { setAccountList } from '../../state/accounts'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, people, signInAs, startApp } from '../../testing'
import { Account } from './Account'
import { AccountSwitch } from './AccountSwitch'

const backEnd = createBackEnd()
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

/** Presses a button of the alert that is open. */
async function answer(text: string) {
  const [, , buttons = []] = alert.mock.lastCall ?? []
  await act(async () => buttons.find((button) => button.text === text)?.onPress?.())
}

const emails = () => store.getState().accountList.map(({ data }) => data.email)
const button = (name: string | RegExp) => screen.getByRole('button', { name })
const household = /^นก ศรีสุข/

/** Collects the bodies that the app posts to an operation. */
function watchPosts(operation: string) {
  const posted: unknown[] = []
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (request.url.endsWith(operation)) posted.push(await request.clone().json())
    return send(request)
  }
  return posted
}

async function add({ email, password }: { email: string; password: string }) {
  fireEvent.press(button(en.yourAccountAdd))
  await screen.findByLabelText(en.email)
  // Phones that remember both fields fill them in at once, without a render in between.
  act(() => {
    fireEvent.changeText(screen.getByLabelText(en.email), email)
    fireEvent.changeText(screen.getByLabelText(en.password), password)
  })
  fireEvent.press(screen.getAllByRole('button', { name: en.addAccount }).at(-1)!)
}

beforeEach(async () => {
  startApp(backEnd)
  store.dispatch(setAccountList([]))
  await plainStore.setItem('fcmToken', 'push-1')
  await signInAs('restaurant')
  alert.mockClear()
  navigate.mockClear()
  openScreen('Account', (props: ScreenProps<'Account'>) => (
    <>
      <Account {...props} />
      <AccountSwitch />
    </>
  ))
})

it('adds an account, switches to it and removes the other one', async () => {
  const added = watchPosts('Restaurants/AddAccount')
  await add({ ...people.household, password: 'wrong' })
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', 'Wrong email or password'))
  expect(screen.getByLabelText(en.email).props.value).toBe(people.household.email)

  fireEvent.changeText(screen.getByLabelText(en.password), people.household.password)
  fireEvent.press(screen.getAllByRole('button', { name: en.addAccount }).at(-1)!)
  expect(await screen.findByText(/นก ศรีสุข has been added/)).toBeOnTheScreen()
  expect(added.at(-1)).toEqual({ ...people.household, fcm_token: 'push-1' })
  expect(emails()).toEqual([people.restaurant.email, people.household.email])
  expect(JSON.stringify(store.getState().restaurants)).not.toContain('token')

  fireEvent.press(button(household))
  expect(alert.mock.lastCall?.[1]).toBe('Switch to นก ศรีสุข account ?')
  await answer(en.switchOk3)
  expect(screen.getByText(/You already switched to นก ศรีสุข/)).toBeOnTheScreen()
  expect(store.getState().auths.authModel.data.email).toBe(people.household.email)
  expect(button(household)).toBeDisabled()
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('Market'))
  await waitFor(() => expect(button(en.yourAccountAdd)).toBeEnabled())

  const unregistered = watchPosts('Notification/UnRegister')
  fireEvent.press(button(/^Delete/))
  expect(alert.mock.lastCall?.[1]).toBe('Do you want to remove this restaurant? (ครัวบ้านริมคลอง)')
  await answer(en.switchOk1)
  await waitFor(() => expect(unregistered).toEqual([{ token: 'push-1', user_id: 101 }]))
  expect(emails()).toEqual([people.household.email])
})

it('saves each customer only once', async () => {
  await add({ ...people.restaurant, email: 'Restaurant@Morvella.example' })
  expect(await screen.findByText(new RegExp(en.switchaccountaddError2))).toBeOnTheScreen()
  expect(screen.getByLabelText(en.email).props.value).toBe('')

  const { record } = backEnd.world.customers[0]
  record.email = 'new@morvella.example'
  await act(async () => {
    fireEvent.changeText(screen.getByLabelText(en.email), record.email)
  })
  fireEvent.changeText(screen.getByLabelText(en.password), people.restaurant.password)
  fireEvent.press(screen.getAllByRole('button', { name: en.addAccount }).at(-1)!)
  await waitFor(() => expect(emails()).toEqual(['new@morvella.example']))
  record.email = people.restaurant.email
})

it('saves no account without a customer in the reply', async () => {
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) =>
    new Request(input, init).url.endsWith('AddAccount')
      ? Response.json({ is_success: true, data: {} })
      : send(input, init)
  const saved = emails()
  await add(people.household)
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', en.error))
  expect(emails()).toEqual(saved)
})

it.each([
  ['ios', 1],
  ['android', 0],
] as const)('shows an error on %s unless another notice already does', async (os, times) => {
  jest.spyOn(device, 'deviceOs').mockReturnValue(os)
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  const lost = { type: 'NETWORK_STATUS', priority: 1, targetRoute: ['All'] } as const
  useModalManagerStore.getState().setModalList([lost])
  backEnd.world.disturbances.push({ path: '*AddAccount', effect: 'cut', times: 1 })
  await add(people.household)
  await waitFor(() =>
    expect(screen.getAllByRole('button', { name: en.addAccount }).at(-1)).toBeEnabled(),
  )
  expect(alert).toHaveBeenCalledTimes(times)
})
