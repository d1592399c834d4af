import type { BottomSheetBackgroundProps } from '@gorhom/bottom-sheet'
import { View } from 'react-native'

/** Or the platform's sheet would call itself a slider, in English, around whatever lies in it. */
export const quietSheet = {
  accessible: false,
  accessibilityRole: null,
  accessibilityLabel: null,
  backgroundComponent: ({ style, pointerEvents }: BottomSheetBackgroundProps) => (
    <View pointerEvents={pointerEvents} style={style} />
  ),
} as const
