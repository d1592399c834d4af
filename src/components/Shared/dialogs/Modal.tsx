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

/** Whose turn it is to be seen. */
const useTurn = create<{ id?: string }>(() => ({}))
const InModal = createContext(false)
const useIsInModal = () => useContext(InModal)

/** As long as iOS takes to put a modal away. */
const LEAVING_MS = 600

/** Whether the screen that a modal belongs to is the one in front; a modal of no screen always is. */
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
  /** For a transparent one: the app lies in the shade behind it. */
  isShading?: boolean
}

/**
 * Covers the whole screen, on Android also what lies under the bars of the system; what lies in it
 * ends above the keyboard. On iOS a second modal would get lost while one is seen, so it waits until
 * that one has left. Whoever follows a link to another screen leaves the modal behind with its own.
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

  // Taken before anything is drawn: two modals may be wanted at the same moment.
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
  // A browser lays above the others what was drawn last, and a closed modal would count as drawn.
  const [isThere, setIsThere] = useState(isOpen)
  if (isOpen && !isThere) setIsThere(true)
  if (!isThere) return null
  return (
    <PlatformModal
      statusBarTranslucent
      navigationBarTranslucent
      // An iPhone would turn the app upright for it.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      {...modal}
      visible={isOpen}
      onDismiss={() => {
        setIsThere(false)
        modal.onDismiss?.()
      }}
    >
      <InModal value>
        {/* On Android it is a window of its own, in which no gesture of the app's is heard. */}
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
