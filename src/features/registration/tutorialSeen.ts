import { logError } from '../../core/log'
import { plainStore } from '../../platform/keyValueStore'

const TUTORIAL_KEY = 'tutorial'

/**
 * True if the customer has finished the introduction on this device since the last `logOut`. An
 * unreadable value counts as false.
 */
export async function isTutorialSeen() {
  try {
    const stored: unknown = JSON.parse((await plainStore.getItem(TUTORIAL_KEY)) ?? '{}')
    return (
      typeof stored === 'object' &&
      stored !== null &&
      'isOpen' in stored &&
      stored.isOpen === 'true'
    )
  } catch (error) {
    logError('isTutorialSeen', error)
    return false
  }
}

export async function rememberTutorial() {
  try {
    await plainStore.setItem(TUTORIAL_KEY, JSON.stringify({ isOpen: 'true' }))
  } catch (error) {
    logError('rememberTutorial', error)
  }
}
