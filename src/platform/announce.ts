import { AccessibilityInfo } from 'react-native'

import { deviceOs } from './device'

/** Has the screen reader say these words on iOS, which has no live regions. */
export function announce(words: string) {
  if (deviceOs() !== 'ios' || !words) return
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true })
}
