import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'

/** Adding pictures to the photo library, or seeing what is in it as well. */
type PhotoAccess = 'add' | 'full'

type Permission = Awaited<ReturnType<typeof getPermissionsAsync>>

const isHeld = ({ granted, accessPrivileges }: Permission) =>
  granted || accessPrivileges === 'limited'

/** Who lets the app see only some photos shows it no albums. */
export const areAlbumsSeen = async (): Promise<boolean> =>
  (await getPermissionsAsync(false, ['photo', 'video'])).accessPrivileges === 'all'

/** Since Android 13 pictures and videos are asked for by name; both are needed. */
export const hasPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await getPermissionsAsync(access === 'add', ['photo', 'video']))

export const askForPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await requestPermissionsAsync(access === 'add', ['photo', 'video']))
