/** Whether a link is for this app. Some keyboards capitalise the first letter of the scheme. */
export const isOwnLink = (url: string) => /^morvella:\/\//i.test(url)
