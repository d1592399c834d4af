import type { ReactNode } from 'react'
import {
  Image,
  ScrollView,
  StyleSheet,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { DialogPicture } from '../../../components/Shared/dialogs/DialogPicture'
import { ModalBottom } from '../../../components/Shared/dialogs/ModalBottom'
import { Button } from '../../../components/Shared/form/Button'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'

interface RefusalSheetProps {
  isVisible: boolean
  picture: ImageSourcePropType
  /** Adds space between the texts and the picture and button. */
  isAiry?: boolean
  title: string
  text: string
  /** The label of the button. It opens the screen on which the customer can solve the problem. */
  wayOut: string
  onNavigateToScreen: () => void
  onClosePress: () => void
  style?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
  /** Drawn between the title and the text, in a scroll view. */
  children?: ReactNode
}

/**
 * Tells why an order was refused. Opens at the bottom of a phone, and in the middle of a tablet.
 */
export function RefusalSheet({
  isVisible,
  picture,
  isAiry = false,
  title,
  text,
  wayOut,
  onNavigateToScreen,
  onClosePress,
  style,
  buttonStyle,
  children,
}: RefusalSheetProps) {
  return (
    <ModalBottom
      ignoresBack
      visible={isVisible}
      onClose={onClosePress}
      isCentered={isTablet()}
      style={[styles.sheet, style]}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.message}
        contentContainerStyle={styles.messageContent}
      >
        <DialogPicture>
          <Image
            source={picture}
            accessible={false}
            style={[styles.picture, isAiry && styles.airyPicture]}
          />
        </DialogPicture>
        <Typography variant="strong" align="center" accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
        {children}
      </ScrollView>
      <Typography
        variant="body2"
        align="center"
        style={[styles.text, isAiry && { marginBottom: spacing[7] }]}
      >
        {text}
      </Typography>
      <Button
        isMain
        label={wayOut}
        onPress={onNavigateToScreen}
        style={[styles.button, buttonStyle]}
      />
    </ModalBottom>
  )
}

const styles = StyleSheet.create({
  sheet: { maxWidth: '100%', alignItems: 'center' },
  message: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  messageContent: { alignItems: 'center', gap: spacing[2] },
  picture: { width: '100%', maxWidth: 300, height: 169, resizeMode: 'contain' },
  airyPicture: { marginVertical: spacing[9] },
  title: { marginTop: spacing[2], fontSize: 20 },
  text: { marginVertical: spacing[2], color: palette.gray[500] },
  button: { width: '100%', marginTop: 'auto' },
})
