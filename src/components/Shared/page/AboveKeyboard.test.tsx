import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'

import { Modal } from '../dialogs/Modal'
import { AboveKeyboard } from './AboveKeyboard'

it('keeps the fields of a dialog above the keyboard on Android, where the page below keeps itself', async () => {
  render(
    <>
      <AboveKeyboard testID="page" />
      <Modal>
        <AboveKeyboard testID="dialog" />
      </Modal>
    </>,
  )
  const layout = { x: 0, y: 0, width: 400, height: 800 }
  for (const place of ['page', 'dialog']) {
    fireEvent(screen.getByTestId(place), 'layout', { persist() {}, nativeEvent: { layout } })
  }
  const endCoordinates = { screenX: 0, screenY: 500, width: 400, height: 300 }
  await act(async () => {
    DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, easing: 'keyboard', endCoordinates })
  })

  expect(screen.getByTestId('dialog')).toHaveStyle({ paddingBottom: 300 })
  expect(screen.getByTestId('page')).not.toHaveStyle({ paddingBottom: 300 })
})
