import { NavigationContext } from '@react-navigation/native'
import {
  createContext,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { Modal as PlatformModal, StyleSheet, type ModalProps } from 'react-native'
import { create } from 'zustand'

import { AboveKeyboard } from '../../../platform/aboveKeyboard'
import { useWayOut } from '../../../platform/browserHistory'
import { deviceOs } from '../../../platform/device'
import { GestureHandlerRootView } from '../../../platform/motion'
import { useOpening } from '../../../platform/secondPress'
import { palette } from '../tokens'
import { Layer } from './Layer'

/** The id of the modal that may be visible on iOS, where only one can be at a time. */
const useTurn = create<{ id?: string }>(() => ({}))
const InModal = createContext(false)
const useIsInModal = () => useContext(InModal)

/** How long iOS takes to close a modal. */
const LEAVING_MS = 600

/**
 * Whether the screen to which a modal belongs is in front. Always true for a modal outside any
 * screen.
 */
export function useIsInFront() {
  const navigation = useContext(NavigationContext)
  const subscribe = (onChange: () => void) => {
    const ends = [
      navigation?.addListener('focus', onChange),
      navigation?.addListener('blur', onChange),
    ]
    return () => ends.forEach((end) => end?.())
  }
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true)
}

interface DialogProps extends ModalProps {
  /** Dims the app behind a transparent modal. */
  isShading?: boolean
}

/**
 * Covers the whole screen, on Android also the area under the system bars; its content ends above
 * the keyboard. On iOS a second modal would get lost while another is visible, so it waits until
 * that one has closed. When a link opens another screen, the modal is hidden with its own screen.
 */
export function Modal({ visible: isWanted = true, isShading, children, ...modal }: DialogProps) {
  const isInFront = useIsInFront()
  const visible = isWanted && isInFront
  useWayOut(visible)
  useOpening(visible)
  const id = useId()
  const turnOf = useTurn((turn) => turn.id)
  const takesTurns = !useIsInModal() && deviceOs() === 'ios'
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)

  // Takes the turn before anything is drawn, because two modals may open at the same moment.
  useLayoutEffect(() => {
    if (takesTurns && visible && !useTurn.getState().id) useTurn.setState({ id })
  }, [id, takesTurns, turnOf, visible])

  useEffect(() => {
    if (!takesTurns || !visible) return
    clearTimeout(leaving.current)
    const leave = () => useTurn.setState((turn) => (turn.id === id ? { id: undefined } : turn))
    return () => {
      leaving.current = setTimeout(leave, LEAVING_MS)
    }
  }, [id, takesTurns, visible])

  const isOpen = visible && (!takesTurns || turnOf === id)
  // In a browser the modal that was mounted last lies on top, so a closed modal must not stay
  // mounted.
  const [isThere, setIsThere] = useState(isOpen)
  if (isOpen && !isThere) setIsThere(true)
  if (!isThere) return null
  return (
    <PlatformModal
      statusBarTranslucent
      navigationBarTranslucent
      // Without these, an iPhone would turn the app to portrait when the modal opens.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      {...modal}
      visible={isOpen}
      onDismiss={() => {
        setIsThere(false)
        modal.onDismiss?.()
      }}
    >
      <InModal value>
        {/* On Android a modal is a window of its own, which the app's root for gestures does not
            reach. */}
        <GestureHandlerRootView style={[styles.screen, isShading && styles.shade]}>
          <Layer isOpen={isOpen}>
            <AboveKeyboard>{children}</AboveKeyboard>
          </Layer>
        </GestureHandlerRootView>
      </InModal>
    </PlatformModal>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  shade: { backgroundColor: palette.modalBackground },
})
