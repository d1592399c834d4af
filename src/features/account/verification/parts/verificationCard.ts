import { StyleSheet } from 'react-native'

import { column } from '../../../../components/Shared/page/column'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'

/** The white card around the content of the verification screen. */
export const { verificationCard } = StyleSheet.create({
  verificationCard: {
    ...column,
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
})
