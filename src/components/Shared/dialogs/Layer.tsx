import { useId, useLayoutEffect, useState, type ReactNode } from 'react'
import { create } from 'zustand'

import { Guard } from '../page/Guard'

interface Layers {
  /** The `place` of each open layer. The layer with the highest number lies on top. */
  places: readonly number[]
  /** The children of each `OnTop`, by its id. The uppermost layer draws them. */
  onTop: Readonly<Record<string, ReactNode>>
}

const useLayers = create<Layers>(() => ({ places: [], onTop: {} }))

let lastPlace = 0
const takePlace = () => (lastPlace += 1)

interface LayerProps {
  /** False while a closed dialog is still drawn, as when it fades out. */
  isOpen?: boolean
  children?: ReactNode
}

/**
 * The app itself, or a dialog over it. Phones and browsers draw each dialog apart from the app, so
 * nothing in the app can lie above a dialog. That is why the uppermost layer draws the children of
 * `OnTop`.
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

/**
 * Draws its children above the app and all its dialogs. When a dialog opens or closes, they move to
 * another layer and are mounted anew.
 */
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
