import { useState, type ReactNode } from 'react'
import {
  StyleSheet,
  View,
  type StyleProp,
  type Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { useScreenTitle } from '../../../platform/focus'
import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { fonts, palette, spacing } from '../tokens'

type Slot = ReactNode | (() => ReactNode)

interface ScreenHeaderProps {
  /** The title. Its `style` replaces the default style completely. */
  centerComponent?: { text: string; style?: StyleProp<TextStyle> }
  rightComponent?: Slot
  /** In place of the back button. */
  leftComponent?: Slot
  leftComponentIcon?: ReactNode
  isDisableLeftComponent?: boolean
  /** Called by the back button instead of going back. */
  onLeftComponentPress?: () => void
  navigation?: { goBack: () => void }
  placement?: 'left' | 'center'
  containerStyle?: StyleProp<ViewStyle>
  rightContainerStyle?: StyleProp<ViewStyle>
  testID?: string
}

/** The white title bar of a stack screen. */
export function ScreenHeader({
  centerComponent,
  rightComponent,
  leftComponent,
  leftComponentIcon,
  isDisableLeftComponent = false,
  onLeftComponentPress,
  navigation,
  placement = 'center',
  containerStyle,
  rightContainerStyle,
  testID,
}: ScreenHeaderProps) {
  const strings = useStrings()
  const goBack = onLeftComponentPress ?? (() => navigation?.goBack())
  const backButton = !isDisableLeftComponent && (
    <Touchable accessibilityLabel={strings.back} onPress={goBack} style={styles.back}>
      {leftComponentIcon ?? <Icon name="material-arrow-back" />}
    </Touchable>
  )
  const title = useScreenTitle<Text>(centerComponent?.text)
  const [rightWidth, setRightWidth] = useState(BUTTON)
  const isCentered = placement === 'center'
  return (
    <SafeAreaView edges={['top']} style={[styles.header, containerStyle]} testID={testID}>
      <View style={styles.bar}>
        <View style={isCentered && [styles.left, { flexBasis: rightWidth }]}>
          {draw(leftComponent) ?? backButton}
        </View>
        <View style={[styles.center, !isCentered && styles.filling]}>
          {centerComponent && (
            <Typography
              ref={title}
              accessibilityRole="header"
              align={placement}
              numberOfLines={2}
              style={centerComponent.style ?? styles.title}
            >
              {centerComponent.text}
            </Typography>
          )}
        </View>
        <View style={[isCentered && styles.right, rightContainerStyle]}>
          <View onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}>
            {draw(rightComponent)}
          </View>
        </View>
      </View>
    </SafeAreaView>
  )
}

const BUTTON = 44

const draw = (slot: Slot) => (typeof slot === 'function' ? slot() : slot)

const styles = StyleSheet.create({
  header: {
    backgroundColor: palette.white,
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: spacing[2] },
  // Both sides are equally wide, so that the title stands in the middle of the screen. A long title
  // takes the free space beside the back button before it breaks into lines.
  left: { flexGrow: 1, flexShrink: 1000, minWidth: BUTTON },
  right: { flexGrow: 1, flexShrink: 0, alignItems: 'flex-end' },
  back: { width: BUTTON, height: BUTTON, alignItems: 'center', justifyContent: 'center' },
  center: { flexShrink: 1, paddingHorizontal: spacing[1], paddingVertical: spacing[2] },
  filling: { flexGrow: 1 },
  title: { fontFamily: fonts.bold, fontSize: 20, color: palette.gray[800] },
})
