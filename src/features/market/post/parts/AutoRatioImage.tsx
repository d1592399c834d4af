import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { LoadingOverlay } from '../../../../components/Shared/dialogs/LoadingOverlay'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { contentFits } from '../../../../components/Shared/pictures/contentFits'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { useStrings } from '../../../../state/strings'
import { usePictureRatio } from '../../usePictureRatio'

interface AutoRatioImageProps {
  imageUri?: string
  onPress?: () => void
  resizeMode?: keyof typeof contentFits
  style?: StyleProp<ViewStyle>
}

/** Of a picture whose size nobody can tell. */
const USUAL_RATIO = 0.5625

/** A picture as high as its own proportions ask for. Without an address it is not there at all. */
export function AutoRatioImage({
  imageUri = '',
  onPress,
  resizeMode = 'contain',
  style,
}: AutoRatioImageProps) {
  const strings = useStrings()
  const ratio = usePictureRatio(imageUri)

  if (!imageUri) return null
  if (ratio === undefined) {
    return (
      <View style={[styles.place, style]}>
        <LoadingOverlay visible text="" />
      </View>
    )
  }
  return (
    <Touchable accessibilityLabel={strings.viewImage} onPress={onPress} style={style}>
      <RemoteImage
        uri={imageUri}
        contentFit={contentFits[resizeMode]}
        style={{ width: '100%', aspectRatio: ratio || USUAL_RATIO }}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({ place: { width: '100%', aspectRatio: 1 } })
