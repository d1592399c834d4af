import { recordedCalls } from '../platform/recorder'
import { handleBackgroundPush } from './backgroundPush'

it('starts the services once, before the first push that wakes the app', async () => {
  await handleBackgroundPush({ messageId: 'a', data: { source: 'freshchat_user' } })
  await handleBackgroundPush({ messageId: 'b', data: { push_from: 'moengage' } })

  const calls = (service: string) => recordedCalls(service).map(({ call }) => call)
  expect(calls('chat')).toEqual(['startChat', 'showChatPush'])
  expect(calls('engagement')).toEqual(['initialize', 'passFcmPushPayload'])
})
