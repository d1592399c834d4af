import { receiveChatPush, type PushMessage } from '../engagement/chatPush'
import { MoEngageService } from '../engagement/MoEngageService'

/** Hands a push that came while the app was not in front to the services it may be from. */
export async function handleBackgroundPush(message: PushMessage) {
  if (message.data?.push_from === 'moengage') MoEngageService.passFcmPushPayload(message.data)
  await receiveChatPush(message)
}
