import { StyleSheet } from 'react-native'

import { spacing } from '../../components/Shared/tokens'
import { isTablet } from '../../platform/device'

/** Products that stand side by side in a grid. */
export const productColumns = () => (isTablet() ? 4 : 2)

/** Reduced prices catch the eye wherever products stand side by side. */
export const highlighted = { priceHighLight: true }

/** Cards stand 12 apart and 16 from the sides of the screen. */
export const grid = StyleSheet.create({
  list: { paddingHorizontal: spacing[2.5], paddingBottom: spacing[1] },
  card: { flexGrow: 1, marginHorizontal: spacing[1.5], marginBottom: spacing[3] },
})
