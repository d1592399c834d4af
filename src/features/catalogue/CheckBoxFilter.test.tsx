import { fireEvent, render, screen } from '@testing-library/react-native'

import { CheckBoxFilter } from './CheckBoxFilter'

const children = [
  { guid: 1, name: 'Herbs', slug: 'herbs' },
  { guid: 2, name: 'Roots', slug: 'roots' },
]
const chip = (name: string) => screen.getByRole('checkbox', { name })
const tap = (name: string) => fireEvent.press(chip(name))

it('keeps at most one chip selected without `isMultiSelect`', () => {
  const onListItemSelect = jest.fn()
  const onSelectCategoryItem = jest.fn()
  const filter = (subCategorySlug: string) => (
    <CheckBoxFilter
      items={children}
      itemLabelKey="name"
      checkBoxItemKey="guid"
      isMultiSelect={false}
      subCategorySlug={subCategorySlug}
      onListItemSelect={onListItemSelect}
      onSelectCategoryItem={onSelectCategoryItem}
    />
  )
  const { rerender } = render(filter('roots'))
  expect(chip('Roots')).toBeChecked()
  expect(onListItemSelect).not.toHaveBeenCalled()

  tap('Herbs')
  expect(chip('Herbs')).toBeChecked()
  expect(chip('Roots')).not.toBeChecked()
  tap('Herbs')
  expect(onListItemSelect.mock.calls).toEqual([[[children[0]]], [[]]])
  expect(onSelectCategoryItem).toHaveBeenCalledTimes(1)

  rerender(filter('herbs'))
  expect(chip('Herbs')).toBeChecked()
})

it('selects several chips, in the order of the taps', () => {
  const onListItemSelect = jest.fn()
  render(
    <CheckBoxFilter
      items={children}
      itemLabelKey="name"
      onListItemSelect={onListItemSelect}
      checkBoxItemKey="guid"
    />,
  )
  tap('Roots')
  tap('Herbs')
  expect(onListItemSelect).toHaveBeenLastCalledWith([children[1], children[0]])
})
