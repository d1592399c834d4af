import { useStrings } from '../../state/strings'
import { Icon } from './Icon'
import { Touchable, type TouchableProps } from './Touchable'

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
