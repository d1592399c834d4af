import { askForPhotoAccess, hasPhotoAccess } from '../platform/photoPermission'

// Whether the app may save pictures to the photo library; asks the customer when it may not yet.

export async function permissionImageAndroid() {
  return (await hasPhotoAccess('full')) || askForPhotoAccess('full')
}

/** iOS can allow an app to see the photos, or only to add some. Either is enough. */
export async function permissionImageIOS() {
  return (
    (await hasPhotoAccess('full')) ||
    (await hasPhotoAccess('add')) ||
    (await askForPhotoAccess('full')) ||
    askForPhotoAccess('add')
  )
}
