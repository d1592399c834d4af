import { StyleSheet } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'

/** Styles for the card of a period, and for its title row with an icon. */
export const missionCard = StyleSheet.create({
  card: {
    gap: spacing[3],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  // The small gap leaves room for the dates of a period on one line, even on a phone that is 360
  // wide.
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  icon: { width: 40, height: 40 },
  largeIcon: { width: 52, height: 52 },
})
