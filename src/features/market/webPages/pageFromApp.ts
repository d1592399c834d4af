/** Tells a web page that the app shows it. */
export const pageFromApp = (address = '') =>
  `${address}${address.includes('?') ? '&' : '?'}from=app`
