import { logError } from '../../core/log'
import { plainStore } from '../../platform/keyValueStore'

const PUSH_TOKEN_KEY = 'fcmToken'

/** The push token of this device, once it has one. */
export async function readPushToken() {
  try {
    return await plainStore.getItem(PUSH_TOKEN_KEY)
  } catch (error) {
    logError('readPushToken', error)
    return null
  }
}

export const keepPushToken = (token: string) => plainStore.setItem(PUSH_TOKEN_KEY, token)
