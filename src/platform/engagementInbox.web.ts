import { backEndAddress, hasChatAndInbox } from './backEnd'
import { engagementUser } from './engagement.web'
import type * as phone from './engagementInbox'

/** Asks the local back end, which stands in for the marketing service. */
async function ask<Body>(path = '', init?: RequestInit): Promise<Body> {
  const user = encodeURIComponent(engagementUser())
  const reply = await fetch(`${backEndAddress}/engagement/${user}/messages${path}`, init)
  if (!reply.ok) throw new Error(`The inbox answers ${reply.status}`)
  return reply.json() as Promise<Body>
}

const pathOf = ({ campaignId }: phone.InboxMessage) => `/${encodeURIComponent(campaignId)}`

export const fetchInbox: typeof phone.fetchInbox = async () =>
  hasChatAndInbox ? ask() : { messages: [] }

export const countUnclicked: typeof phone.countUnclicked = async () => {
  const { messages } = await ask<{ messages: phone.InboxMessage[] }>()
  return messages.filter(({ isClicked }) => !isClicked).length
}

export const reportClick: typeof phone.reportClick = (message) =>
  ask(`${pathOf(message)}/click`, { method: 'POST' })

export const deleteMessage: typeof phone.deleteMessage = (message) =>
  ask(pathOf(message), { method: 'DELETE' })
