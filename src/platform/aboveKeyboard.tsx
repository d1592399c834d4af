import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import {
  Keyboard,
  LayoutAnimation,
  StyleSheet,
  TextInput,
  View,
  type KeyboardEvent,
} from 'react-native'

import { deviceOs } from './device'

interface AboveKeyboardProps {
  /** Whether what is typed now is typed here, and not in something that lies in front. */
  isInFront?: () => boolean
  children: ReactNode
}

/** The system lets no animation be shorter. */
const LEAST_MS = 10

/** All that lies in it ends above the keyboard. */
export function AboveKeyboard({ isInFront = () => true, children }: AboveKeyboardProps) {
  const view = useRef<View>(null)
  const last = useRef<KeyboardEvent>(undefined)
  const [covered, setCovered] = useState(0)

  function cover(next: number, duration: number) {
    if (next === covered) return showField(view.current)
    // Android tells of the keyboard once it stands.
    if (deviceOs() === 'ios') {
      LayoutAnimation.configureNext(
        {
          duration: Math.max(duration, LEAST_MS),
          update: { type: LayoutAnimation.Types.keyboard },
        },
        () => showField(view.current),
      )
    }
    setCovered(next)
  }

  function follow() {
    if (!last.current || !isInFront()) return
    // The web views of iPhones look after the fields of their pages.
    if (deviceOs() === 'ios' && !TextInput.State.currentlyFocusedInput()) return
    const { duration, endCoordinates } = last.current
    view.current?.measureInWindow((_x, y, _width, height) =>
      cover(endCoordinates.height && Math.max(0, y + height - endCoordinates.screenY), duration),
    )
  }

  const onShow = useEffectEvent((event: KeyboardEvent) => {
    last.current = event
    follow()
  })
  const onHide = useEffectEvent(({ duration }: KeyboardEvent) => {
    last.current = undefined
    if (covered) cover(0, duration)
  })
  useEffect(() => {
    const listeners = [
      // Only iOS tells beforehand, so that the page can move along with the keyboard.
      Keyboard.addListener('keyboardWillShow', onShow),
      Keyboard.addListener('keyboardDidShow', onShow),
      Keyboard.addListener(deviceOs() === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide', onHide),
    ]
    return () => listeners.forEach((listener) => listener.remove())
  }, [])

  return (
    <View
      ref={view}
      onLayout={follow}
      // The app may hear of the keyboard before it hears that a field has the focus.
      onFocus={follow}
      style={[styles.fill, { paddingBottom: covered }]}
    >
      {/* What is laid over all of it keeps to the padding as well. */}
      <View style={styles.fill}>{children}</View>
    </View>
  )
}

/** What React Native draws for a view, with what its types don't tell. */
interface Drawn {
  parentElement: Drawn | null
  scrollTop: number
  getBoundingClientRect: () => { bottom: number }
  /** Of scroll views and lists. */
  scrollTo?: (place: { y: number }) => void
}

/** Between a field and the edge to which it was scrolled. */
const ROOM_BELOW = 8

/** Android scrolls to the field by itself when its list gets lower, iPhones leave it below the edge. */
function showField(frame: View | null) {
  const field = TextInput.State.currentlyFocusedInput() as unknown as Drawn | null
  if (!field || deviceOs() !== 'ios') return
  const end = frame as unknown as Drawn | null
  for (let list = field.parentElement; list && list !== end; list = list.parentElement) {
    const hidden = field.getBoundingClientRect().bottom - list.getBoundingClientRect().bottom
    if (list.scrollTo && hidden > 0) list.scrollTo({ y: list.scrollTop + hidden + ROOM_BELOW })
  }
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
