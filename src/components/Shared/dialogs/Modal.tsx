import { createContext, useContext, useEffect, useId } from 'react'
import { Modal as PlatformModal } from 'react-native'
import type { ModalProps } from 'react-native'
import { create } from 'zustand'

import { deviceOs } from '../../../platform/device'

const useSeenModal = create<{ id?: string }>(() => ({}))
const InModal = createContext(false)

/** As long as iOS takes to put a modal away. */
const LEAVING_MS = 600

/**
 * Covers the whole screen, on Android also what lies under the bars of the system. On iOS a second
 * modal would get lost while one is seen, so it waits until that one has left.
 */
export function Modal({ visible = true, onShow, children, ...modal }: ModalProps) {
  const id = useId()
  const seenId = useSeenModal((seen) => seen.id)
  const takesTurns = !useContext(InModal) && deviceOs() === 'ios'
  const isItsTurn = !takesTurns || !seenId || seenId === id

  useEffect(() => {
    if (!takesTurns || !visible) return
    const leave = () => useSeenModal.setState((seen) => (seen.id === id ? { id: undefined } : seen))
    return () => void setTimeout(leave, LEAVING_MS)
  }, [id, takesTurns, visible])

  return (
    <PlatformModal
      statusBarTranslucent
      navigationBarTranslucent
      {...modal}
      visible={visible && isItsTurn}
      onShow={(event) => {
        if (takesTurns) useSeenModal.setState({ id })
        onShow?.(event)
      }}
    >
      <InModal value>{children}</InModal>
    </PlatformModal>
  )
}
