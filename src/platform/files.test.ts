import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'

import { Alert } from './alert'
import type * as phone from './files'

const { pickPhoto, selectPhoto, shrinkPhoto, takeContent } =
  jest.requireActual<typeof phone>('./files.ts')

// What lies on the phone, by its address; pictures are as wide as they are large.
const mockFiles = new Map<string, number>()
let mockSize = { width: 4000, height: 3000 }

jest.mock('expo-file-system', () => ({
  File: class {
    uri: string
    constructor(uri: string) {
      this.uri = uri
    }
    get size() {
      return mockFiles.get(this.uri)
    }
    base64 = async () => `content of ${this.uri}`
    delete() {
      mockFiles.delete(this.uri)
    }
  },
}))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate: () => {
      const context = {
        resize(size: typeof mockSize) {
          mockSize = size
          return context
        },
        renderAsync: async () => ({
          ...mockSize,
          release() {},
          async saveAsync() {
            mockFiles.set('small.jpg', 900)
            return { uri: 'small.jpg' }
          },
        }),
      }
      return context
    },
  },
}))
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: { Compatible: 'compatible' },
  launchImageLibraryAsync: jest.fn(),
  launchCameraAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(),
}))
jest.mock('expo-document-picker', () => ({}))

it('leaves no copy of a document on the phone', async () => {
  mockFiles.set('photo.png', 9000)
  const asset = { uri: 'photo.png', fileName: null, mimeType: 'image/png', width: 1, height: 1 }
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [asset] })

  const photo = await pickPhoto()
  expect(photo).toEqual({ uri: 'photo.png', name: '', type: 'image/png', size: 9000 })
  const small = await shrinkPhoto(photo!, { longestSide: 1920, quality: 0.99 })
  expect(mockSize).toEqual({ width: 1920, height: 1440 })
  expect(small).toEqual({ uri: 'small.jpg', name: '', type: 'image/jpeg', size: 900 })
  expect([...mockFiles.keys()]).toEqual(['small.jpg'])

  expect(await takeContent(small)).toBe('content of small.jpg')
  expect([...mockFiles.keys()]).toEqual([])
})

it.each([
  ['camera', true, 'taken.jpg', []],
  ['camera', false, undefined, ['Allow the camera']],
  ['library', false, 'kept.jpg', []],
  ['cancel', true, undefined, []],
])('asks where a photo comes from: %s, allowed: %s', async (choice, granted, uri, further) => {
  const photo = (name: string) => ({
    canceled: false as const,
    assets: [{ uri: name, fileSize: 1, width: 1, height: 1 }],
  })
  jest.mocked(requestCameraPermissionsAsync).mockResolvedValue({ granted } as never)
  jest.mocked(launchCameraAsync).mockResolvedValue(photo('taken.jpg'))
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(photo('kept.jpg'))
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.find(({ text }) => text === choice)?.onPress?.()
  })
  alert.mockClear()

  const selected = await selectPhoto({
    title: 'Select Photo',
    camera: 'camera',
    library: 'library',
    cancel: 'cancel',
    cameraRefused: 'Allow the camera',
  })
  expect(selected?.uri).toBe(uri)
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Select Photo', ...further])
})
