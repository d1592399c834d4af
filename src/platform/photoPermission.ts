import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'

import { deviceOs } from './device'

/** "add" allows adding pictures to the photo library, "full" also allows seeing what is in it. */
type PhotoAccess = 'add' | 'full'

type Permission = Awaited<ReturnType<typeof getPermissionsAsync>>

const isHeld = ({ granted, accessPrivileges }: Permission) =>
  granted || accessPrivileges === 'limited'

/**
 * Whether the app can see the albums. iPhones hide them from an app that may see only some photos,
 * or only add photos.
 */
export const areAlbumsSeen = async (): Promise<boolean> =>
  deviceOs() !== 'ios' || (await getPermissionsAsync(false)).accessPrivileges === 'all'

/** Since Android 13, access to photos and to videos is asked for separately. Both are needed. */
export const hasPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await getPermissionsAsync(access === 'add', ['photo', 'video']))

export const askForPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await requestPermissionsAsync(access === 'add', ['photo', 'video']))
