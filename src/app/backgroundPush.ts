import { initFreshChat } from '../engagement/chat'
import { initMoEngage } from '../engagement/MoEngageService'
import { receiveChatPush } from '../engagement/push/chatPush'
import { receiveMoEngagePush } from '../engagement/push/engagementPush'
import type { PushMessage } from '../engagement/push/pushMessage'

let isStarted = false

/** Runs with the first screen, or earlier when the system wakes the app for a push alone. */
export function startPushServices() {
  if (isStarted) return
  isStarted = true
  initMoEngage()
  initFreshChat()
}

/** Hands a push that came while the app was not in front to the services it may be from. */
export async function handleBackgroundPush(message: PushMessage) {
  startPushServices()
  receiveMoEngagePush(message)
  await receiveChatPush(message)
}
