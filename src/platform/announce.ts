import { AccessibilityInfo } from 'react-native'

import { deviceOs } from './device'

/** Has a screen reader say it on iOS, which knows no live regions. */
export function announce(words: string) {
  if (deviceOs() !== 'ios' || !words) return
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true })
}
