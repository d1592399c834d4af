import { useState } from 'react'
import {
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { DialogPicture } from '../../../../components/Shared/dialogs/DialogPicture'
import { ModalCard } from '../../../../components/Shared/dialogs/ModalCard'
import { useDisclosure } from '../../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../../components/Shared/form/Button'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { imagesCDN } from '../../../../core/imageAddresses'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import type { Strings } from '../../../../strings/texts'
import type { PaymentStateType } from '../cardPayment'

interface PaymentStateDisplay {
  imageUri: string
  imageStyle: StyleProp<ImageStyle>
  label: {
    title: string
    description: string
    buttonText: string
    /** Details that the customer can unfold below the button. */
    errorMessage: { title: string; description: string } | null
  }
  isVisible: boolean
}

const hidden: PaymentStateDisplay = {
  imageUri: '',
  imageStyle: undefined,
  label: { title: '', description: '', buttonText: '', errorMessage: null },
  isVisible: false,
}

const { paymentState } = imagesCDN.payment

const outcomes = {
  succeeded: { imageUri: paymentState.success, texts: 'paymentStateSuccess' },
  fail: { imageUri: paymentState.fail, texts: 'paymentStateFail' },
  pending: { imageUri: paymentState.pending, texts: 'paymentStatePending' },
  timeout: { imageUri: paymentState.timeout, texts: 'paymentStateTimeout' },
  duplicate: { imageUri: paymentState.duplicate, texts: 'paymentStateDuplicate' },
} as const satisfies Record<PaymentStateType, { imageUri: string; texts: keyof Strings }>

function displayOf(
  { status, errorMessage, cancelledOrders = [] }: PaymentStateModalProps,
  strings: Strings,
): PaymentStateDisplay {
  if (!status || !(status in outcomes)) return hidden
  const { imageUri, texts } = outcomes[status]
  const { title, description, button } = strings[texts]
  const names = status === 'timeout' ? cancelledOrders : []
  const detail = { title: strings.paymentStateCollapsed, description: errorMessage ?? '' }
  return {
    imageUri,
    imageStyle: styles.picture,
    label: {
      title,
      description: [description, ...names].join('\n'),
      buttonText: button,
      errorMessage: status === 'fail' ? detail : null,
    },
    isVisible: true,
  }
}

interface PaymentStateModalProps {
  status?: PaymentStateType | ''
  errorMessage?: string | null
  /** The names of the orders that were cancelled because they were not paid in time. */
  cancelledOrders?: string[]
  onCloseModal?: () => void
  style?: StyleProp<ViewStyle>
}

/** Shows how the payment ended. It stays open until the parent clears `status`. */
export function PaymentStateModal({
  status = '',
  onCloseModal,
  style,
  ...props
}: PaymentStateModalProps) {
  const strings = useStrings()
  // Keep the last text while the dialog fades out.
  const [lastStatus, setLastStatus] = useState(status)
  if (status && status !== lastStatus) setLastStatus(status)
  const data = displayOf({ ...props, status: status || lastStatus }, strings)
  return (
    <PaymentStateDialog
      data={{ ...data, isVisible: data.isVisible && status !== '' }}
      onButtonPress={onCloseModal}
      style={style}
    />
  )
}

interface PaymentStateDialogProps {
  data?: PaymentStateDisplay
  onButtonPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function PaymentStateDialog({
  data = hidden,
  onButtonPress,
  style,
}: PaymentStateDialogProps) {
  const { width } = useWindowDimensions()
  const { imageUri, imageStyle, label, isVisible } = data
  // On a phone in landscape this dialog is no wider than the others.
  const cardWidth = isTablet() ? width * 0.52 : Math.min(width * 0.96, 550)
  return (
    <ModalCard
      isVisible={isVisible}
      testID="payment-state"
      style={[styles.card, { width: cardWidth, maxWidth: cardWidth }, style]}
    >
      <DialogPicture>
        <RemoteImage uri={imageUri} style={imageStyle} />
      </DialogPicture>
      <Typography align="center" accessibilityRole="header" style={styles.title}>
        {label.title}
      </Typography>
      <Typography variant="body2" align="center" style={styles.description}>
        {label.description}
      </Typography>
      <Button label={label.buttonText} isMain style={styles.button} onPress={onButtonPress} />
      {label.errorMessage && <ErrorDetail {...label.errorMessage} />}
    </ModalCard>
  )
}

function ErrorDetail({ title, description }: { title: string; description: string }) {
  const { isOpen, toggle } = useDisclosure()
  return (
    <View style={styles.detail}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        onPress={toggle}
        style={styles.detailTitle}
      >
        <Typography variant="body2">{title}</Typography>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} />
      </Touchable>
      {isOpen && (
        <Typography variant="body2" style={styles.detailText}>
          {description}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: spacing[4], paddingTop: spacing[8], borderRadius: radii['2xl'] },
  picture: { width: '80%', aspectRatio: 1.78 },
  title: {
    marginTop: spacing[5],
    fontFamily: fonts.bold,
    fontSize: 20,
    lineHeight: 30,
    color: palette.gray[800],
  },
  description: { marginTop: spacing[1], lineHeight: 22, color: palette.gray[500] },
  button: { width: '100%', marginTop: spacing[6] },
  detail: {
    width: '100%',
    marginTop: spacing[3],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  detailTitle: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  detailText: { paddingBottom: spacing[3], lineHeight: 22, color: palette.gray[600] },
})
