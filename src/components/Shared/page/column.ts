/** On a tablet, forms and lists of cards keep a width that is easy to read. */
export const column = { width: '100%', maxWidth: 600, alignSelf: 'center' } as const
