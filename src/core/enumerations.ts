/** Any of the values in a table. */
export type ValueOf<Table> = Table[keyof Table]

/** The values of an enumeration in the order of its members. */
export function enumToArray<Value extends string | number>(
  enumeration: Readonly<Record<string, Value>>,
): Value[] {
  return Object.keys(enumeration)
    .filter((key) => Number.isNaN(Number(key)))
    .map((key) => enumeration[key])
    .filter((value) => typeof value === 'string' || typeof value === 'number')
}
