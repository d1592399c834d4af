import type * as phone from './pageLanguage'

/**
 * With this, screen readers speak the right language, and browsers don't offer to translate the
 * page for customers who can read it.
 */
export const setPageLanguage: typeof phone.setPageLanguage = (language) => {
  if (globalThis.document) document.documentElement.lang = language
}
