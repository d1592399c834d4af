/**
 * What says which house it is, in the order in which customers fill it in and read it, with the most
 * characters that an address of theirs may have there.
 */
export const houseFields = [
  { name: 'houseNumber', maxLength: 30 },
  { name: 'building', maxLength: 50 },
  { name: 'alley', maxLength: 50 },
  { name: 'street', maxLength: 50 },
] as const

export type HouseField = (typeof houseFields)[number]['name']
export type House = Record<HouseField, string>

export const houseFieldNames = houseFields.map(({ name }) => name)

/** The most characters of a note to the driver. */
export const MAX_REMARK_LENGTH = 250
