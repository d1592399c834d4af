import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'
import { CodedError } from 'expo-modules-core'

import { Alert } from './alert'
import * as device from './device'
import type * as phone from './files'

const {
  allowCameraInPages,
  discard,
  hasLostPhoto,
  pickPhoto,
  selectPhoto,
  shrinkPhoto,
  takeContent,
  takeLostPhoto,
} = jest.requireActual<typeof phone>('./files.ts')

// The files on the phone: their addresses, and their sizes in bytes.
const mockFiles = new Map<string, number>()
let mockSize = { width: 4000, height: 3000 }

jest.mock('expo-file-system', () => {
  class File {
    uri: string
    constructor(uri: string) {
      this.uri = uri
    }
    get exists() {
      return mockFiles.has(this.uri)
    }
    get size() {
      return mockFiles.get(this.uri)
    }
    name = 'photo.jpeg'
    lastModified = Date.now()
    base64 = async () => `content of ${this.uri}`
    delete() {
      if (!mockFiles.delete(this.uri)) throw new Error('There is no such file')
    }
  }
  class Directory {
    exists = true
    list = () => [new Directory(), ...[...mockFiles.keys()].map((uri) => new File(uri))]
  }
  return { File, Directory, Paths: {} }
})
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

it('turns a HEIC photo, which few other systems read, into a JPEG', async () => {
  mockFiles.set('photo.heic', 9000)
  const asset = { uri: 'photo.heic', fileName: 'IMG_1.HEIC', mimeType: 'image/heic' }
  const assets = [{ ...asset, width: 1, height: 1 }]
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets })
  mockSize = { width: 8064, height: 6048 }
  const photo = await pickPhoto()
  expect(photo).toEqual({ uri: 'small.jpg', name: 'IMG_1.jpg', type: 'image/jpeg', size: 900 })
  expect(mockSize).toEqual({ width: 8064, height: 6048 })
  // The phone may have deleted the file already, to make room.
  mockFiles.clear()
  discard(photo!)
})

it.each(['photo', 'failure'])(
  'returns a %s only once an iPhone shows the app again',
  async (end) => {
    jest.useFakeTimers()
    const os = jest.spyOn(device, 'deviceOs').mockReturnValue('ios')
    const picking = jest.mocked(launchImageLibraryAsync)
    if (end === 'photo') picking.mockResolvedValue({ canceled: true, assets: null })
    else picking.mockRejectedValue(new Error('No space left'))
    const told = jest.fn()
    pickPhoto().then(told, told)
    // iOS returns the photo first, and then takes half a second to close its own page.
    await jest.advanceTimersByTimeAsync(500)
    expect(told).not.toHaveBeenCalled()
    await jest.advanceTimersByTimeAsync(500)
    expect(told).toHaveBeenCalled()
    os.mockRestore()
    jest.useRealTimers()
  },
)

it.each([
  ['android', 1],
  ['ios', 0],
] as const)(
  'asks for permission to use the camera before a web page needs it, only on Android: %s',
  async (os, questions) => {
    jest.spyOn(device, 'deviceOs').mockReturnValue(os)
    jest.mocked(requestCameraPermissionsAsync).mockClear()
    await allowCameraInPages()
    expect(requestCameraPermissionsAsync).toHaveBeenCalledTimes(questions)
    jest.restoreAllMocks()
  },
)

const texts = {
  title: 'Select Photo',
  camera: 'camera',
  library: 'library',
  cancel: 'cancel',
  cameraRefused: 'Allow the camera',
}

/** Presses this button of each alert. */
const answerWith = (choice: string) =>
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.find(({ text }) => text === choice)?.onPress?.()
  })

it('finds a photo that was taken while Android had closed the app, and finds it once', async () => {
  answerWith('camera')
  jest.mocked(requestCameraPermissionsAsync).mockResolvedValue({ granted: true } as never)
  mockFiles.set('empty.jpeg', 0).set('slip.jpeg', 5000)
  expect(hasLostPhoto()).toBe(false)

  // Android has closed the app, so the camera's answer never arrives.
  jest.mocked(launchCameraAsync).mockReturnValue(new Promise(() => {}))
  void selectPhoto(texts)
  await new Promise(setImmediate)
  expect(hasLostPhoto()).toBe(true)
  expect(takeLostPhoto()).toMatchObject({ uri: 'slip.jpeg', type: 'image/jpeg', size: 5000 })
  expect(hasLostPhoto()).toBe(false)
  expect(takeLostPhoto()).toBeUndefined()
})

it('says on Android 8 and 9 that the camera may store no photos', async () => {
  answerWith('camera')
  jest.mocked(requestCameraPermissionsAsync).mockResolvedValue({ granted: true } as never)
  const launch = jest.mocked(launchCameraAsync)

  launch.mockRejectedValueOnce(new CodedError('ERR_USER_REJECTED_PERMISSIONS', 'User rejected'))
  expect(await selectPhoto(texts)).toBeUndefined()
  expect(Alert.alert).toHaveBeenLastCalledWith('Allow the camera')

  launch.mockRejectedValueOnce(new CodedError('ERR_FAILED_TO_PICK_MEDIA', 'Failed'))
  await expect(selectPhoto(texts)).rejects.toThrow('Failed')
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
  const alert = answerWith(choice).mockClear()

  const selected = await selectPhoto(texts)
  expect(selected?.uri).toBe(uri)
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Select Photo', ...further])
})
