import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../components/Shared/form/Button'
import { column } from '../../components/Shared/page/column'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useSettled } from '../../core/useSettled'
import { useHardwareBack } from '../../platform/hardwareBack'

interface FormPageProps {
  title: string
  /** Shown at the right end of the header. */
  rightComponent?: ReactNode
  /** Also called by Android's back button. Without it, the page has no way back. */
  onBackPress?: () => void
  buttonLabel: string
  isButtonDisabled?: boolean
  /** Without it, the page has no button. */
  onButtonPress?: () => void
  /** Shown below the button, or in its place. */
  footer?: ReactNode
  /** Covers the page with a loading overlay, while a request is running. */
  isWaiting?: boolean
  /** For a body that fills the page instead of scrolling. */
  disableScrollView?: boolean
  contentContainerStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A page with fields and one button at its foot. */
export function FormPage({
  title,
  rightComponent,
  onBackPress,
  buttonLabel,
  isButtonDisabled,
  onButtonPress,
  footer,
  isWaiting = false,
  disableScrollView,
  contentContainerStyle,
  children,
}: FormPageProps) {
  useHardwareBack(() => {
    onBackPress?.()
    return true
  }, useIsFocused())
  // The button of the previous page was in the same place, so the second half of a double press
  // would hit this one.
  const isSettled = useSettled()

  return (
    <View style={styles.page}>
      <ScreenContainer
        disableScrollView={disableScrollView}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        headerComponent={
          <ScreenHeader
            centerComponent={{ text: title }}
            rightComponent={rightComponent}
            isDisableLeftComponent={!onBackPress}
            onLeftComponentPress={onBackPress}
          />
        }
        footerComponent={
          <>
            {onButtonPress && (
              <View pointerEvents={isSettled ? 'auto' : 'box-only'} style={styles.footer}>
                <Button
                  isMain
                  label={buttonLabel}
                  isDisable={isButtonDisabled}
                  onPress={onButtonPress}
                />
              </View>
            )}
            {footer}
          </>
        }
      >
        {children}
      </ScreenContainer>
      <LoadingOverlay visible={isWaiting} text="" />
    </View>
  )
}

export const FormHeading = ({ title, text }: { title?: string; text: string }) => (
  <View style={styles.heading}>
    {title && (
      <Typography variant="h2" style={styles.text}>
        {title}
      </Typography>
    )}
    <Typography variant="body2" style={styles.text}>
      {text}
    </Typography>
  </View>
)

/**
 * The height of the page's button with its margins. A placeholder of this height keeps the layout.
 */
export const BUTTON_PLACE = 52 + spacing[2] + spacing[4]

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { ...column, gap: spacing[4], padding: spacing[4] },
  heading: { gap: spacing[2] },
  text: { color: palette.gray[800] },
  footer: { ...column, padding: spacing[4], paddingTop: spacing[2] },
})
