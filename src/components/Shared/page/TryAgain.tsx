import type { StyleProp, ViewStyle } from 'react-native'

import { useStrings } from '../../../state/strings'
import { Button } from '../form/Button'
import { images } from '../pictures/images'
import { EmptyContent } from './EmptyContent'

interface TryAgainProps {
  /** Why the content could not be loaded, if that is known. */
  reason?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** Shown in place of content that could not be loaded. */
export function TryAgain({ reason, onPress, style }: TryAgainProps) {
  const strings = useStrings()
  return (
    <EmptyContent
      label={reason || strings.error}
      picture={images.information.notFound}
      style={style}
    >
      <Button isMain label={strings.tryAgain} onPress={onPress} />
    </EmptyContent>
  )
}
