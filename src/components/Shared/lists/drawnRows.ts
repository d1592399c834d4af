/** A row of a long list, and the place in the document that draws it. */
export interface DrawnRow {
  index: number
  slot: number
}

/** The rows from `first` to before `end`. New ones take the slots of those that are left behind. */
export function drawnRows(rows: readonly DrawnRow[], first: number, end: number): DrawnRow[] {
  const isKept = ({ index }: DrawnRow) => index >= first && index < end
  const kept = new Map(rows.filter(isKept).map(({ index, slot }) => [index, slot]))
  const free = rows.filter((row) => !isKept(row)).map(({ slot }) => slot)
  let lastSlot = Math.max(-1, ...rows.map(({ slot }) => slot))
  return Array.from({ length: end - first }, (_, place) => {
    const index = first + place
    return { index, slot: kept.get(index) ?? free.pop() ?? ++lastSlot }
  })
}
