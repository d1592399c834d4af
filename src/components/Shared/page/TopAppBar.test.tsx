import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '../../../core/NavigationService'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { signInAs, startApp } from '../../../testing'
import { TopAppBar } from './TopAppBar'

it('opens the menu of a customer, and the sign-in for a guest', async () => {
  startApp()
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  const dispatch = jest.fn()
  render(
    <Provider store={store}>
      <TopAppBar navigation={{ dispatch }} />
    </Provider>,
  )
  fireEvent.press(screen.getByLabelText(en.menu))
  expect(navigate).toHaveBeenCalledWith('Login')
  expect(dispatch).not.toHaveBeenCalled()

  await signInAs('restaurant')
  fireEvent.press(await screen.findByLabelText(en.menu))
  expect(dispatch).toHaveBeenCalledWith({ type: 'TOGGLE_DRAWER' })
  expect(navigate).toHaveBeenCalledTimes(1)
})
