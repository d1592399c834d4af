import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'

import { deviceOs } from './device'

/** Adding pictures to the photo library, or seeing what is in it as well. */
type PhotoAccess = 'add' | 'full'

type Permission = Awaited<ReturnType<typeof getPermissionsAsync>>

const isHeld = ({ granted, accessPrivileges }: Permission) =>
  granted || accessPrivileges === 'limited'

/** An iPhone shows no albums to an app that may see only some photos, or only add to them. */
export const areAlbumsSeen = async (): Promise<boolean> =>
  deviceOs() !== 'ios' || (await getPermissionsAsync(false)).accessPrivileges === 'all'

/** Since Android 13 pictures and videos are asked for by name; both are needed. */
export const hasPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await getPermissionsAsync(access === 'add', ['photo', 'video']))

export const askForPhotoAccess = async (access: PhotoAccess): Promise<boolean> =>
  isHeld(await requestPermissionsAsync(access === 'add', ['photo', 'video']))
