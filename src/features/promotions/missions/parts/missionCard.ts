import { StyleSheet } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'

/** The card of a period, and the picture with a title at its top. */
export const missionCard = StyleSheet.create({
  card: {
    gap: spacing[3],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  icon: { width: 40, height: 40 },
  largeIcon: { width: 52, height: 52 },
})
