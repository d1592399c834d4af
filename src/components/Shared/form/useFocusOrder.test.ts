import { renderHook } from '@testing-library/react-native'

import { useFocusOrder } from './useFocusOrder'

it('moves the focus through the fields that are shown, in the order of the screen', () => {
  const company = ['company', 'number']
  const person = ['first', 'last', 'number']
  const submit = jest.fn()
  const { result, rerender } = renderHook(
    ({ names }: { names: string[] }) => useFocusOrder(names, submit),
    { initialProps: { names: company } },
  )
  let focused = ''
  const show = (name: string) =>
    result.current.textField(name).ref({ focus: () => void (focused = name) })
  const pressReturn = (name: string) => result.current.textField(name).onSubmitEditing()

  company.forEach(show)
  result.current.textField('company').ref(null)
  rerender({ names: person })
  person.forEach(show)

  pressReturn('first')
  expect(focused).toBe('last')
  pressReturn('last')
  expect(focused).toBe('number')
  expect(submit).not.toHaveBeenCalled()
  pressReturn('number')
  expect(submit).toHaveBeenCalledTimes(1)

  result.current.focusFirst({ number: 'too short', last: 'missing', company: 'hidden' })
  expect(focused).toBe('last')
})
