import type { StyleProp, ViewStyle } from 'react-native'

import type { Strings } from '../../../strings/texts'
import { images } from '../pictures/images'
import { spacing } from '../tokens'
import { InfoModal } from './InfoModal'

interface OutOfAreaModalProps {
  isVisible?: boolean
  strings: Pick<Strings, 'outOfAreaTitle' | 'outOfAreaDescription' | 'ok'>
  onAcceptPress: () => void
  style?: StyleProp<ViewStyle>
}

export function OutOfAreaModal({
  isVisible = false,
  strings,
  onAcceptPress,
  style,
}: OutOfAreaModalProps) {
  return (
    <InfoModal
      isVisible={isVisible}
      title={strings.outOfAreaTitle}
      description={strings.outOfAreaDescription}
      imgSrc={images.information.outOfArea}
      imgStyle={{ width: 244, height: 94, marginBottom: spacing[8] }}
      buttonLabel={strings.ok}
      onPress={onAcceptPress}
      style={style}
    />
  )
}
