/** The local back end also serves the built app, so the page's own address leads to it. */
const pageAddress = globalThis.location?.origin ?? ''

export const backEndAddress: string = process.env.EXPO_PUBLIC_BACK_END || pageAddress
