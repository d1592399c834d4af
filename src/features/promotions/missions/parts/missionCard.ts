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
  // Leaves a phone 360 wide the room for the dates of a period on one line.
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  icon: { width: 40, height: 40 },
  largeIcon: { width: 52, height: 52 },
})
