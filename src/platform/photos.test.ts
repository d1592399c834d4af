import { tabStorage } from './browserStorage'
import type * as phone from './photos'

let mockAccess = 'all'
const mockSaved: string[] = []
const mockFiles = new Set<string>()

jest.mock('./photoPermission', () => jest.requireActual('./photoPermission.ts'))
jest.mock('expo-media-library', () => {
  // On iPhones, `Album` works only for an app that may see all photos.
  const inAlbum = async () => {
    if (mockAccess !== 'all') throw new Error('Failed to grant permissions')
    return null
  }
  return {
    getPermissionsAsync: async () => ({ granted: true, accessPrivileges: mockAccess }),
    Album: {
      get: inAlbum,
      create: async (album: string, [uri]: string[]) => {
        await inAlbum()
        mockSaved.push(`${uri} in ${album}`)
      },
    },
    Asset: {
      create: async (uri: string) => {
        if (mockAccess === 'none') throw new Error('No space left')
        mockSaved.push(uri)
      },
    },
  }
})
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: class {
    uri: string
    constructor(folder: string, name: string) {
      this.uri = `${folder}/${name}`
    }
    get exists() {
      return mockFiles.has(this.uri)
    }
    write = () => void mockFiles.add(this.uri)
    delete = () => void mockFiles.delete(this.uri)
  },
}))

const { savePhoto } = jest.requireActual<typeof phone>('./photos.ts')

it.each([
  ['all', ['cache/code.png in Morvella'], undefined],
  ['limited', ['cache/code.png'], undefined],
  ['none', [], 'No space left'],
])(
  'saves a payment code on an iPhone where the app may see these photos: %s',
  async (access, saved, failure) => {
    tabStorage.setItem('device.os', 'ios')
    mockAccess = access
    mockSaved.length = 0
    const saving = savePhoto({ fileName: 'code.png', content: '', album: 'Morvella' })
    expect(await saving.catch(({ message }: Error) => message)).toBe(failure)
    expect(mockSaved).toEqual(saved)
    expect([...mockFiles]).toEqual([])
  },
)
