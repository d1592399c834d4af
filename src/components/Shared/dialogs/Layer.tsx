import { useId, useLayoutEffect, useState, type ReactNode } from 'react'
import { create } from 'zustand'

import { Guard } from '../page/Guard'

interface Layers {
  /** Those of the open layers. A layer lies above all that were drawn before it. */
  places: readonly number[]
  /** What the customer must see whatever is open. */
  onTop: Readonly<Record<string, ReactNode>>
}

const useLayers = create<Layers>(() => ({ places: [], onTop: {} }))

let lastPlace = 0
const takePlace = () => (lastPlace += 1)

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
  const [place] = useState(takePlace)
  const onTop = useLayers((layers) =>
    Math.max(...layers.places) === place ? layers.onTop : undefined,
  )

  useLayoutEffect(() => {
    if (!isOpen) return
    useLayers.setState(({ places }) => ({ places: [...places, place] }))
    return () =>
      useLayers.setState(({ places }) => ({ places: places.filter((open) => open !== place) }))
  }, [isOpen, place])

  return (
    <>
      {children}
      {onTop && Object.entries(onTop).map(([id, node]) => <Guard key={id}>{node}</Guard>)}
    </>
  )
}

/** Lies above the app and all its dialogs, and begins anew in another layer when one opens or closes. */
export function OnTop({ children }: { children: ReactNode }) {
  const id = useId()
  useLayoutEffect(() => {
    useLayers.setState(({ onTop }) => ({ onTop: { ...onTop, [id]: children } }))
  }, [id, children])
  useLayoutEffect(
    () => () => useLayers.setState(({ onTop: { [id]: _left, ...onTop } }) => ({ onTop })),
    [id],
  )
  return null
}

export const isDialogOpen = () => useLayers.getState().places.length > 1
