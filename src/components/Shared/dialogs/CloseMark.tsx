import { useStrings } from '../../../state/strings'
import { Touchable, type TouchableProps } from '../form/Touchable'
import { Icon } from '../pictures/Icon'

interface CloseMarkProps extends TouchableProps {
  size?: number
  color?: string
}

export function CloseMark({ size, color, ...touchable }: CloseMarkProps) {
  const strings = useStrings()
  return (
    <Touchable accessibilityLabel={strings.close} hitSlop={20} {...touchable}>
      <Icon name="x" size={size} color={color} />
    </Touchable>
  )
}
