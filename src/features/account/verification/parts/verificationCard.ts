import { StyleSheet } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'

/** The white card that holds whatever the customer has to do or to know. */
export const { verificationCard } = StyleSheet.create({
  verificationCard: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
})
