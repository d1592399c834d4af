import type { ComponentProps } from 'react'

import { TouchableOpacity } from '../../../platform/touchable'

export type TouchableProps = ComponentProps<typeof TouchableOpacity>

/** The pressable area of sheets and lists. */
export function Touchable(touchable: TouchableProps) {
  return <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} {...touchable} />
}
