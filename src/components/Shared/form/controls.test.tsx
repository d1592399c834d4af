import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'

import { Typography } from '../text/Typography'
import { palette } from '../tokens'
import { Button } from './Button'
import { CheckBox } from './CheckBox'

it('shows a press on a check box at once, then the value from its parent', () => {
  const onChange = jest.fn()
  const isChecked = () => screen.getByRole('checkbox').props.accessibilityState.checked
  const checkBox = () => <CheckBox checked={false} onChange={onChange} label="Invoice" />
  render(checkBox())
  fireEvent.press(screen.getByText('Invoice'))
  expect(onChange).toHaveBeenCalledWith(true)
  expect(isChecked()).toBe(true)
  screen.rerender(checkBox())
  expect(isChecked()).toBe(false)
})

it('does not press a disabled button, which is grey whatever its style says', () => {
  const onPress = jest.fn()
  render(<Button label="Order" isDisable onPress={onPress} style={{ backgroundColor: 'red' }} />)
  const button = screen.getByRole('button', { name: 'Order' })
  fireEvent.press(button)
  expect(onPress).not.toHaveBeenCalled()
  expect(button).toHaveStyle({ backgroundColor: palette.gray[200] })
})

it.each([
  ['the variant over the colour', { variant: 'caption', color: 'primary' }, '#494F5F'],
  ['the style over both', { variant: 'caption', style: { color: 'red' } }, 'red'],
  ['black for a plain text', {}, '#000000'],
  ['the colour asked for', { color: 'primary' }, palette.primary],
] as const)('colours text: %s', (_, properties, color) => {
  render(<Typography {...properties}>ปู่</Typography>)
  expect(StyleSheet.flatten(screen.getByText('ปู่').props.style).color).toBe(color)
})
