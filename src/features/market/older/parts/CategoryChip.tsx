import { StyleSheet } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'

interface CategoryChipProps {
  title: string
  focus: boolean
  onPress: () => void
}

export function CategoryChip({ title, focus, onPress }: CategoryChipProps) {
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: focus }}
      accessibilityLabel={title}
      onPress={onPress}
      style={[styles.chip, focus && styles.focusedChip]}
    >
      <Typography style={[styles.title, focus && styles.focusedTitle]}>{title}</Typography>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  chip: {
    minWidth: 80,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.lightGray,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  focusedChip: { borderColor: palette.primary, backgroundColor: palette.primary },
  title: { fontSize: 17, color: palette.gray[800] },
  focusedTitle: { color: palette.white },
})
