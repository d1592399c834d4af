import { useWindowHeight } from '../../../platform/keyboard'

const LOW_HEIGHT = 480

/** True for a phone in landscape, where fixed headers and footers would leave no room to scroll. */
export const useIsLowWindow = () => useWindowHeight() < LOW_HEIGHT
