import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

type PageTurning = (
  pages: RefObject<ScrollView | null>,
  isActive: boolean,
  turnBy: (step: number) => void,
) => void

/** Fingers turn the pages of a scroll view by themselves; only browsers have more than fingers. */
export const usePageTurning: PageTurning = () => {}
