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
  /** False while something in front of these children has the keyboard, such as a dialog. */
  isInFront?: () => boolean
  children: ReactNode
}

/** The shortest layout animation that the system allows. */
const LEAST_MS = 10

/** Keeps its children above the keyboard. */
export function AboveKeyboard({ isInFront = () => true, children }: AboveKeyboardProps) {
  const view = useRef<View>(null)
  const last = useRef<KeyboardEvent>(undefined)
  const [covered, setCovered] = useState(0)

  function cover(next: number, duration: number) {
    if (next === covered) return showField(view.current)
    // Android reports the keyboard only when it is up already, too late to move along with it.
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
    // On iPhones, web views make room for the fields of their pages themselves.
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
      // Only iOS sends "keyboardWillShow". With it the page can move along with the keyboard.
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
      // The keyboard event may come before the focus event of the field.
      onFocus={follow}
      style={[styles.fill, { paddingBottom: covered }]}
    >
      {/* Children with an absolute position ignore the padding above, but stay inside this view. */}
      <View style={styles.fill}>{children}</View>
    </View>
  )
}

/** A view as React Native has drawn it. The types of React Native lack these members. */
interface Drawn {
  parentElement: Drawn | null
  scrollTop: number
  getBoundingClientRect: () => { bottom: number }
  /** Only scroll views and lists have this. */
  scrollTo?: (place: { y: number }) => void
}

/** Points between a field and the lower edge of the list that has scrolled to it. */
const ROOM_BELOW = 8

/**
 * Scrolls a list until the focused field is visible. Android does this by itself when the list gets
 * shorter, iPhones do not.
 */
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
