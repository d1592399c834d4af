import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type RefreshControlProps } from 'react-native'

import { palette, radii, shadows, spacing } from '../tokens'

const PULL_TO_REFRESH = 80

/**
 * Pull to refresh for the browser, which has none. The customer pulls the list down from its top,
 * or keeps turning the mouse wheel upwards there. The scroll view passes itself in as `children`.
 */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  colors,
  tintColor,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps) {
  const frame = useRef<View>(null)
  const [pull, setPull] = useState(0)

  const release = useEffectEvent((distance: number) => {
    setPull(0)
    if (distance >= PULL_TO_REFRESH && !refreshing) onRefresh?.()
  })

  useEffect(() => {
    const element = frame.current as unknown as HTMLElement | null
    if (!element || !enabled) return
    return listenToPulls(element, setPull, (distance) => release(distance))
  }, [enabled])

  const [color = tintColor ?? palette.primary] = colors ?? []
  return (
    <View ref={frame} style={style}>
      {children}
      {(refreshing || pull > 0) && (
        <View
          pointerEvents="none"
          style={[
            styles.place,
            { top: progressViewOffset + (refreshing ? spacing[4] : Math.min(pull, 100) - 40) },
          ]}
        >
          <View style={styles.disc}>
            <ActivityIndicator color={color} animating={refreshing || pull >= PULL_TO_REFRESH} />
          </View>
        </View>
      )}
    </View>
  )
}

const WHEEL_REST_MS = 150

/**
 * Calls `onPull` with how far the list is pulled down, and `onRelease` with that distance when the
 * customer lets go.
 */
function listenToPulls(
  element: HTMLElement,
  onPull: (distance: number) => void,
  onRelease: (distance: number) => void,
) {
  const isAtTop = () => (element.firstElementChild?.scrollTop ?? 0) <= 0
  let distance = 0
  let startY: number | undefined
  let wheelRest: ReturnType<typeof setTimeout>

  const pullTo = (y: number) => {
    distance = Math.max(0, y)
    onPull(distance)
  }
  const letGo = () => {
    startY = undefined
    if (distance > 0) onRelease(distance)
    distance = 0
  }
  const touchStart = ({ touches }: TouchEvent) => {
    startY = isAtTop() ? touches[0]?.clientY : undefined
  }
  const touchMove = ({ touches }: TouchEvent) => {
    if (startY !== undefined && touches[0] && isAtTop()) pullTo((touches[0].clientY - startY) / 2)
  }
  const wheel = ({ deltaY }: WheelEvent) => {
    // These cheap conditions come first, because `isAtTop` makes the browser compute its layout.
    if ((deltaY >= 0 && distance === 0) || !isAtTop()) return
    pullTo(distance - deltaY / 4)
    clearTimeout(wheelRest)
    wheelRest = setTimeout(letGo, WHEEL_REST_MS)
  }

  const listeners = { touchstart: touchStart, touchmove: touchMove, touchend: letGo, wheel }
  const changes = Object.entries(listeners) as [string, EventListener][]
  changes.forEach(([type, listener]) => element.addEventListener(type, listener, { passive: true }))
  return () => {
    clearTimeout(wheelRest)
    changes.forEach(([type, listener]) => element.removeEventListener(type, listener))
  }
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  disc: {
    padding: spacing[2],
    borderRadius: radii.full,
    backgroundColor: palette.white,
    ...shadows[3],
  },
})
