import { initFreshChat } from '../engagement/chat'
import { initMoEngage } from '../engagement/MoEngageService'
import { receiveChatPush } from '../engagement/push/chatPush'
import { receiveMoEngagePush } from '../engagement/push/engagementPush'
import type { PushMessage } from '../engagement/push/pushMessage'

let isStarted = false

/**
 * Starts the services that receive push messages: with the first screen, or earlier when the system
 * wakes the app for a push message.
 */
export function startPushServices() {
  if (isStarted) return
  isStarted = true
  initMoEngage()
  initFreshChat()
}

/** Passes a push message that arrived in the background to both services that may have sent it. */
export async function handleBackgroundPush(message: PushMessage) {
  startPushServices()
  receiveMoEngagePush(message)
  await receiveChatPush(message)
}
