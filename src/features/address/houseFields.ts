/**
 * The fields of a house in an address, in the order of the forms and of the stored text, with the
 * maximum length of each.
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

/** The maximum length of a note to the driver. */
export const MAX_REMARK_LENGTH = 250
