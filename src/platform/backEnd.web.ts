/** The local back end also serves the built app, so the page's own address leads to it. */
const pageAddress = globalThis.location?.origin ?? ''

export const backEndAddress: string = process.env.EXPO_PUBLIC_BACK_END || pageAddress

/**
 * The services for the chat and the notifications have no client for browsers. The local back end
 * stands in for them; a release is built with the address of the real base API and has neither.
 */
export const hasChatAndInbox =
  Boolean(process.env.EXPO_PUBLIC_BACK_END) || !process.env.EXPO_PUBLIC_API_ENDPOINT
