import { useWindowHeight } from '../../../platform/keyboard'

const LOW_HEIGHT = 480

/** On a phone that lies on its side, what stays in place leaves no room to scroll. */
export const useIsLowWindow = () => useWindowHeight() < LOW_HEIGHT
