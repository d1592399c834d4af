import { createContext, useContext, useEffect, useRef, useState } from 'react'
import type { View } from 'react-native'

/**
 * True for a piece that is completely visible, or fills three quarters of the frame that it scrolls
 * in.
 */
export function isInView(top: number, height: number, frameHeight: number) {
  const shown = Math.min(top + height, frameHeight) - Math.max(top, 0)
  return shown > 0 && (shown >= height || shown >= 0.75 * frameHeight)
}

/** Calls `onSeen` when the customer first sees a piece of a scrolling page. */
export function createSightings() {
  const awaited = new Map<View, () => void>()

  return {
    await(piece: View, onSeen: () => void) {
      awaited.set(piece, onSeen)
      return () => void awaited.delete(piece)
    },
    /** Call this whenever something has moved in the frame. */
    look(frame: View | null) {
      if (awaited.size === 0) return
      frame?.measureInWindow((_left, frameTop, _width, frameHeight) => {
        awaited.forEach((onSeen, piece) =>
          piece.measureInWindow((_x, top, _pieceWidth, height) => {
            if (isInView(top - frameTop, height, frameHeight) && awaited.delete(piece)) onSeen()
          }),
        )
      })
    },
  }
}

export const SightingsContext = createContext<ReturnType<typeof createSightings> | undefined>(
  undefined,
)

/** A ref for a piece of the page, and whether the customer has seen that piece. */
export function useSighting() {
  const piece = useRef<View>(null)
  const [isSeen, setIsSeen] = useState(false)
  const sightings = useContext(SightingsContext)

  useEffect(() => {
    if (piece.current) return sightings?.await(piece.current, () => setIsSeen(true))
  }, [sightings])

  return [piece, isSeen] as const
}
