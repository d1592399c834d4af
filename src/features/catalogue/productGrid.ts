import { StyleSheet } from 'react-native'

import { spacing } from '../../components/Shared/tokens'
import { isTablet } from '../../platform/device'

/** The number of products in each row of a grid. */
export const productColumns = () => (isTablet() ? 4 : 2)

/**
 * Price properties for products in grids and rows, where reduced prices are drawn in the sale
 * colour.
 */
export const highlighted = { priceHighLight: true }

/** Cards stand 12 apart and 16 from the sides of the screen. */
export const grid = StyleSheet.create({
  list: { paddingHorizontal: spacing[2.5], paddingBottom: spacing[1] },
  card: { flexGrow: 1, marginHorizontal: spacing[1.5], marginBottom: spacing[3] },
})
