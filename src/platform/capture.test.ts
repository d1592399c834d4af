import type Svg from 'react-native-svg'

import type * as phone from './capture'
import * as device from './device'

jest.mock('expo-file-system', () => ({
  File: class {
    base64 = async () => 'jpeg'
    delete() {}
  },
}))
jest.mock('expo-image-manipulator', () => {
  const picture = { saveAsync: async () => ({ uri: 'picture.jpg' }), release() {} }
  return {
    SaveFormat: {},
    ImageManipulator: { manipulate: () => ({ renderAsync: async () => picture }) },
  }
})

const { captureDrawing } = jest.requireActual<typeof phone>('./capture.ts')

it.each([
  ['ios', undefined],
  ['android', { width: 1080, height: 1236 }],
] as const)('fills the whole picture with the drawing on %s', async (os, asked) => {
  jest.spyOn(device, 'deviceOs').mockReturnValue(os)
  const toDataURL = jest.fn((tell: (png: string) => void) => tell('png'))
  const drawing = { toDataURL } as unknown as Svg
  expect(await captureDrawing(drawing, { width: 1080, height: 1236 })).toBe('jpeg')
  // An iPhone would draw into the corner of a picture of another size.
  expect(toDataURL).toHaveBeenCalledWith(expect.any(Function), asked)
})
