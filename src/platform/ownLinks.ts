/** Some keyboards write the first letter large. */
export const isOwnLink = (url: string) => /^morvella:\/\//i.test(url)
