import { StyleSheet } from 'react-native'

import { palette, spacing } from '../../../components/Shared/tokens'

/** Styles for a row of the account menu or of the settings. */
export const settingRow = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 50,
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2.5],
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  title: { flex: 1, color: palette.gray[800] },
})
