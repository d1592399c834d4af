import { handleOpenUrl } from '../../core/openUrl'
import { timerAction } from '../../core/timers'
import { deviceOs } from '../../platform/device'
import { MoEngageService } from '../MoEngageService'
import { isFirstTime, type PushMessage } from './pushMessage'

type Fields = { [name: string]: unknown } | undefined

export const isMoEngageMessage = ({ data }: PushMessage) =>
  deviceOs() === 'ios'
    ? Object.keys(data?.moengage ?? {}).length > 0
    : data?.push_from === 'moengage'

function linkOf(data: Fields) {
  if (deviceOs() === 'android') return data?.gcm_webUrl
  return (data?.app_extra as Fields)?.moe_deeplink ?? (data?.moengage as Fields)?.webUrl
}

/** Passes a push on to the marketing service if it comes from there. Returns whether it does. */
export function receiveMoEngagePush(message: PushMessage): boolean {
  if (!message.data || !isMoEngageMessage(message)) return false
  if (isFirstTime('receive engagement', message)) MoEngageService.passFcmPushPayload(message.data)
  return true
}

/** Opens the link of a marketing push that the customer has tapped. */
export function openMoEngagePush(message: PushMessage, isColdStart: boolean) {
  const link = isMoEngageMessage(message) && linkOf(message.data)
  if (link) timerAction(() => void handleOpenUrl(String(link)), isColdStart ? 600 : 100)
}
