import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

type PageTurning = (
  pages: RefObject<ScrollView | null>,
  isActive: boolean,
  turnBy: (step: number) => void,
) => void

/**
 * Turns the pages of a scroll view by keys and mouse in browsers. Does nothing on phones, where
 * fingers turn them without this.
 */
export const usePageTurning: PageTurning = () => {}
