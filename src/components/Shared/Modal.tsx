import { Modal as PlatformModal } from 'react-native'
import type { ModalProps } from 'react-native'

/** Covers the whole screen, on Android also what lies under the bars of the system. */
export const Modal = (modal: ModalProps) => (
  <PlatformModal statusBarTranslucent navigationBarTranslucent {...modal} />
)
