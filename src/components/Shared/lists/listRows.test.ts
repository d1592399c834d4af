import { renderHook, waitFor } from '@testing-library/react-native'

import { listRows, useRowsInTurn } from './listRows'

/** Items with a dash take a whole row, and capital letters stand three in a row. */
const columnsOf = (item: string) => (item.startsWith('-') ? 1 : /[A-Z]/.test(item) ? 3 : undefined)

it.each<[string, string[], number, string[]]>([
  ['fills each row', ['a', 'b', 'c', 'd', 'e'], 2, ['ab', 'cd', 'e']],
  [
    'gives a bar its own row',
    ['-1', 'a', 'b', 'c', '-2', 'd', 'e'],
    2,
    ['-1', 'ab', 'c', '-2', 'de'],
  ],
  ['has as many columns as asked for', ['-1', 'a', 'b', 'c', 'd', 'e'], 4, ['-1', 'abcd', 'e']],
  ['changes its columns', ['A', 'B', 'C', 'D', 'a', 'b', 'c'], 2, ['ABC', 'D', 'ab', 'c']],
  ['has no rows without items', [], 2, []],
])('%s', (_, items, columns, rows) => {
  const found = listRows(items, columns, columnsOf)
  expect(found.map((row) => row.items.join(''))).toEqual(rows)
  expect(found.map(({ start }) => items[start])).toEqual(found.map((row) => row.items[0]))
})

it('adds the rows of a new page in turn, and shows any other change at once', async () => {
  const rowsOf = (count: number, ...above: string[]) =>
    listRows([...above, ...Array.from(Array(count).keys(), String)], 1)
  const counts: number[] = []
  const list = renderHook(
    ({ rows }: { rows: ReturnType<typeof rowsOf> }) => {
      const shown = useRowsInTurn(rows)
      if (counts.at(-1) !== shown.length) counts.push(shown.length)
    },
    { initialProps: { rows: rowsOf(20) } },
  )

  list.rerender({ rows: rowsOf(45) })
  await waitFor(() => expect(counts).toEqual([20, 21, 22, 23, 45]))
  list.rerender({ rows: rowsOf(45, 'A', 'B', 'C', 'D', 'E') })
  expect(counts.at(-1)).toBe(50)
  list.rerender({ rows: rowsOf(3) })
  expect(counts.at(-1)).toBe(3)
})
