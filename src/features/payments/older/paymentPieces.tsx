import type { ReactNode } from 'react'
import {
  Image,
  StyleSheet,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { column } from '../../../components/Shared/page/column'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

/** A group of content. Its title is not visible: only screen readers read it. */
export function PaymentSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={title} style={styles.section}>
      {children}
    </View>
  )
}

interface PaymentButtonProps {
  text: string
  onPress: () => void
  disabled?: boolean
}

function GreenButton({
  text,
  onPress,
  disabled = false,
  labelStyle,
}: PaymentButtonProps & { labelStyle: StyleProp<TextStyle> }) {
  return (
    <Touchable
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Typography align="center" style={[styles.label, labelStyle]}>
        {text}
      </Typography>
    </Touchable>
  )
}

export const PaymentButton = (button: PaymentButtonProps) => (
  <GreenButton {...button} labelStyle={styles.smallLabel} />
)

/** The main button of a payment screen, fixed below the content. */
export const PaymentFooterButton = (button: PaymentButtonProps) => (
  <Footer>
    <GreenButton {...button} labelStyle={styles.footerLabel} />
  </Footer>
)

interface BottomActionButtonProps extends PaymentButtonProps {
  /** Drawn above the button. */
  children?: ReactNode
}

export const BottomActionButton = ({ children, ...button }: BottomActionButtonProps) => (
  <Footer>
    {children}
    <GreenButton {...button} labelStyle={styles.actionLabel} />
  </Footer>
)

const Footer = ({ children }: { children: ReactNode }) => (
  <View style={styles.footer}>
    <View style={styles.footerContent}>{children}</View>
  </View>
)

/** Shown in place of a payment that could not be started. */
export function PaymentErrorView({ style }: { style?: StyleProp<ViewStyle> }) {
  const { error } = useStrings()
  useSaid(error)
  return (
    <View style={[styles.error, style]}>
      <Image
        source={images.icon.error}
        resizeMode="contain"
        accessible={false}
        style={styles.errorPicture}
      />
      <Typography variant="strong" align="center" style={styles.errorText}>
        {error}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { ...column, padding: spacing[4] },
  button: {
    width: '100%',
    minHeight: 44,
    justifyContent: 'center',
    padding: spacing[2],
    borderRadius: 5,
    backgroundColor: '#008065',
  },
  disabled: { backgroundColor: '#DEDDDD' },
  label: { color: palette.white },
  smallLabel: { fontSize: 13 },
  footerLabel: { fontFamily: fonts.bold, fontSize: 16 },
  actionLabel: { fontSize: 18 },
  footer: {
    alignItems: 'center',
    padding: 10,
    borderTopWidth: 2,
    borderColor: '#eee',
    backgroundColor: palette.white,
  },
  footerContent: { ...column, gap: spacing[2] },
  error: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    padding: spacing[4],
  },
  errorPicture: { width: 120, height: 120 },
  errorText: { fontSize: 20 },
})
