import { createContext, useContext, useLayoutEffect, useState, type ReactNode } from 'react'
import { create } from 'zustand'

/** The places of the open layers. A layer lies above all that were drawn before it. */
const useOpenLayers = create<{ places: number[] }>(() => ({ places: [] }))

let lastPlace = 0
const takePlace = () => (lastPlace += 1)

/** What the customer must see whatever is open. */
export const TopmostContext = createContext<ReactNode>(null)

interface LayerProps {
  /** A dialog is drawn for a moment longer than it is open. */
  isOpen?: boolean
  children?: ReactNode
}

/**
 * The app itself, or a dialog over it: phones and browsers keep these apart, and nothing of the one
 * can lie above the other. The uppermost also draws what belongs above all.
 */
export function Layer({ isOpen = true, children }: LayerProps) {
  const topmost = useContext(TopmostContext)
  const [place] = useState(takePlace)
  const isUppermost = useOpenLayers(({ places }) => Math.max(...places) === place)

  useLayoutEffect(() => {
    if (!isOpen) return
    useOpenLayers.setState(({ places }) => ({ places: [...places, place] }))
    return () =>
      useOpenLayers.setState(({ places }) => ({ places: places.filter((open) => open !== place) }))
  }, [isOpen, place])

  return (
    <>
      {children}
      {isUppermost && topmost}
    </>
  )
}
