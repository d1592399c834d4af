import type { StyleProp, ViewStyle } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { EmptyContent } from '../../../../components/Shared/page/EmptyContent'
import { images } from '../../../../components/Shared/pictures/images'
import { useStrings } from '../../../../state/strings'

interface OrderHistoryEmptyProps {
  style?: StyleProp<ViewStyle>
  title?: string
  onButtonPress?: () => void
}

export function OrderHistoryEmpty({ style, title, onButtonPress }: OrderHistoryEmptyProps) {
  const strings = useStrings()
  return (
    <EmptyContent
      isWholeScreen
      picture={images.cart.empty}
      label={title || strings.orderIsEmpty}
      style={style}
    >
      <Button isMain label={strings.navigateToMarket} onPress={onButtonPress} />
    </EmptyContent>
  )
}
