import { base64Of } from './blobs'
import type * as phone from './files'

export type PickedFile = phone.PickedFile
export type ShrinkOptions = phone.ShrinkOptions

export const pickFile: typeof phone.pickFile = (types) => choose({ accept: types.join() })

export const pickPhoto: typeof phone.pickPhoto = () => choose({ accept: 'image/*' })

/** Browsers on phones ask by themselves whether to open the camera. */
export const selectPhoto: typeof phone.selectPhoto = pickPhoto

export const allowCameraInPages: typeof phone.allowCameraInPages = async () => {}

/** Browsers keep the page open behind the camera, so no photo is lost. */
export const hasLostPhoto: typeof phone.hasLostPhoto = () => false
export const takeLostPhoto: typeof phone.takeLostPhoto = () => undefined
export const discardLostPhoto: typeof phone.discardLostPhoto = () => {}

const choose = (kind: { accept: string }) =>
  new Promise<PickedFile | undefined>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', ...kind })
    input.hidden = true
    input.onchange = () => finish(input.files?.[0])
    input.oncancel = () => finish()
    // Some browsers drop an input that is not part of the page, and its file with it.
    document.body.append(input)
    input.click()

    function finish(file?: File) {
      input.remove()
      resolve(file && pickedFrom(file, file.name))
    }
  })

const pickedFrom = (content: Blob, name: string): PickedFile => ({
  uri: URL.createObjectURL(content),
  name,
  type: content.type,
  size: content.size,
})

const contentOf = async (uri: string) => (await fetch(uri)).blob()

/** `createImageBitmap` and `OffscreenCanvas` work in the background, so the page stays usable. */
export const shrinkPhoto: typeof phone.shrinkPhoto = async (photo, { longestSide, quality }) => {
  const whole = await createImageBitmap(await contentOf(photo.uri))
  const scale = Math.min(1, longestSide / Math.max(whole.width, whole.height))
  const canvas = new OffscreenCanvas(
    Math.round(whole.width * scale),
    Math.round(whole.height * scale),
  )
  const context = canvas.getContext('2d')
  if (!context) throw new Error('The browser cannot draw')
  context.imageSmoothingQuality = 'high'
  context.drawImage(whole, 0, 0, canvas.width, canvas.height)
  whole.close()
  const small = await canvas.convertToBlob({ type: 'image/jpeg', quality })
  URL.revokeObjectURL(photo.uri)
  return pickedFrom(small, photo.name)
}

export const discard: typeof phone.discard = ({ uri }) => URL.revokeObjectURL(uri)

export const takeContent: typeof phone.takeContent = async ({ uri }) => {
  const content = await contentOf(uri)
  URL.revokeObjectURL(uri)
  return base64Of(content)
}
