import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

export type ScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void

export interface DragHandlers {
  onScroll?: ScrollHandler
  onScrollBeginDrag?: ScrollHandler
  onScrollEndDrag?: ScrollHandler
}

/** The handlers of a list that wants to know where a drag begins and ends. */
export function useDragEvents(handlers: DragHandlers): DragHandlers {
  return handlers
}
