import { AccessibilityInfo } from 'react-native'

/** Has the screen reader say what a press has changed, since nothing with the focus tells it. */
export const say = (words: string) => AccessibilityInfo.announceForAccessibility(words)
