/** Adds a parameter that tells the web page that it is shown in the app. */
export const pageFromApp = (address = '') =>
  `${address}${address.includes('?') ? '&' : '?'}from=app`
