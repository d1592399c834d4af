import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

export type ScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void

export interface DragHandlers {
  onScroll?: ScrollHandler
  onScrollBeginDrag?: ScrollHandler
  onScrollEndDrag?: ScrollHandler
}

/**
 * Gives a list its scroll handlers. In browsers, it adds the events for where a drag begins and
 * ends.
 */
export function useDragEvents(handlers: DragHandlers): DragHandlers {
  return handlers
}
