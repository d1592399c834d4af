import MoEngageInbox, { type MoEInboxMessage } from 'react-native-moengage-inbox'

const isSilent = !process.env.EXPO_PUBLIC_MO_ENGAGE_APP_ID

/** The messages that the marketing service has sent to the signed-in customer. */
export type InboxMessage = Pick<
  MoEInboxMessage,
  'campaignId' | 'receivedTime' | 'isClicked' | 'text' | 'media' | 'action'
>

export const fetchInbox = async (): Promise<{ messages?: InboxMessage[] }> =>
  (!isSilent && (await MoEngageInbox.fetchAllMessages())) || { messages: [] }

export const countUnclicked = async (): Promise<unknown> =>
  isSilent ? 0 : MoEngageInbox.getUnClickedCount()

export async function reportClick(message: InboxMessage) {
  if (!isSilent) MoEngageInbox.trackMessageClicked(message as MoEInboxMessage)
}

export async function deleteMessage(message: InboxMessage) {
  if (!isSilent) MoEngageInbox.deleteMessage(message as MoEInboxMessage)
}
