import type * as phone from './pageLanguage'

/** Screen readers speak in it, and browsers offer no translation to those who read it. */
export const setPageLanguage: typeof phone.setPageLanguage = (language) => {
  if (globalThis.document) document.documentElement.lang = language
}
