import { listRows } from './listRows'

const isBar = (item: string) => item.startsWith('-')

it.each<[string, string[], number, string[]]>([
  ['fills each row', ['a', 'b', 'c', 'd', 'e'], 2, ['ab', 'cd', 'e']],
  [
    'gives a bar its own row',
    ['-1', 'a', 'b', 'c', '-2', 'd', 'e'],
    2,
    ['-1', 'ab', 'c', '-2', 'de'],
  ],
  ['has as many columns as asked for', ['-1', 'a', 'b', 'c', 'd', 'e'], 4, ['-1', 'abcd', 'e']],
  ['has no rows without items', [], 2, []],
])('%s', (_, items, columns, rows) => {
  const found = listRows(items, columns, isBar)
  expect(found.map((row) => row.items.join(''))).toEqual(rows)
  expect(found.map(({ start }) => items[start])).toEqual(found.map((row) => row.items[0]))
})
