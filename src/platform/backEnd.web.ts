/** The local back end also serves the built app, so the page's own address leads to it. */
const pageAddress = globalThis.location?.origin ?? ''

/** Empty in Node, where tests say whom they talk to. */
export const backEndAddress: string = process.env.EXPO_PUBLIC_BACK_END || pageAddress
