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

/** The proportions (width by height) of a picture that could not be measured. */
const USUAL_RATIO = 0.5625

/** A picture in its own proportions. It is not drawn without an address. */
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
