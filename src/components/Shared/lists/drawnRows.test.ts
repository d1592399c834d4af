import { drawnRows } from './drawnRows'

it('reuses the slots of rows that are left behind, in either direction', () => {
  const start = drawnRows([], 0, 4)
  const down = drawnRows(start, 2, 6)
  const up = drawnRows(down, 1, 5)
  expect([start, down, up].map((rows) => rows.map(({ index }) => index))).toEqual([
    [0, 1, 2, 3],
    [2, 3, 4, 5],
    [1, 2, 3, 4],
  ])
  const slots = (rows: typeof start) => rows.map(({ slot }) => slot).sort()
  expect(slots(down)).toEqual(slots(start))
  expect(slots(up)).toEqual(slots(start))
  // A row that stays is never drawn anew.
  for (const { index, slot } of start.slice(2)) expect(down).toContainEqual({ index, slot })
})
