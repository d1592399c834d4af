import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../components/Shared/form/Button'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { deviceOs } from '../../platform/device'

interface FormPageProps {
  title: string
  onBackPress: () => void
  buttonLabel: string
  isButtonDisabled?: boolean
  onButtonPress: () => void
  /** An answer is on its way. */
  isWaiting: boolean
  children: ReactNode
}

/** A page with fields and one button at its foot, which stays above the keyboard. */
export const FormPage = ({
  title,
  onBackPress,
  buttonLabel,
  isButtonDisabled,
  onButtonPress,
  isWaiting,
  children,
}: FormPageProps) => (
  <KeyboardAvoidingView behavior="padding" enabled={deviceOs() === 'ios'} style={styles.page}>
    <ScreenContainer
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
      headerComponent={
        <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={onBackPress} />
      }
      footerComponent={
        <View style={styles.footer}>
          <Button isMain label={buttonLabel} isDisable={isButtonDisabled} onPress={onButtonPress} />
        </View>
      }
    >
      {children}
    </ScreenContainer>
    <LoadingOverlay visible={isWaiting} text="" />
  </KeyboardAvoidingView>
)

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

/** On a tablet the fields keep a width that is easy to read. */
export const column = { width: '100%', maxWidth: 512, alignSelf: 'center' } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { ...column, gap: spacing[4], padding: spacing[4] },
  heading: { gap: spacing[2] },
  text: { color: palette.gray[800] },
  footer: { ...column, padding: spacing[4], paddingTop: spacing[2] },
})
