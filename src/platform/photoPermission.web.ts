import type * as phone from './photoPermission'

/** The browser saves pictures as downloads, which needs no permission. */
export const hasPhotoAccess: typeof phone.hasPhotoAccess = async () => true
export const askForPhotoAccess: typeof phone.askForPhotoAccess = async () => true
