import { initFreshChat } from '../engagement/chat'
import { receiveChatPush, type PushMessage } from '../engagement/chatPush'
import { initMoEngage, MoEngageService } from '../engagement/MoEngageService'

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
  if (message.data?.push_from === 'moengage') MoEngageService.passFcmPushPayload(message.data)
  await receiveChatPush(message)
}
