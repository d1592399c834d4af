/**
 * Sets the language of the web page. Does nothing on phones, which have no page: their screen
 * readers recognise the language by its letters.
 */
export const setPageLanguage = (_language: string) => {}
