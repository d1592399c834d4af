import { AlertSurface } from './AlertSurface'

interface AlertDialogProps {
  visible: boolean
  title?: string
  message?: string
  buttonOKLabel: string
  close: () => void
}

export function AlertDialog({ visible, title, message, buttonOKLabel, close }: AlertDialogProps) {
  return (
    <AlertSurface
      isVisible={visible}
      title={title}
      message={message}
      actions={[{ label: buttonOKLabel, onPress: close }]}
      onDismiss={close}
    />
  )
}
