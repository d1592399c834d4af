/** Phones know no page: their screen readers go by the letters. */
export const setPageLanguage = (_language: string) => {}
