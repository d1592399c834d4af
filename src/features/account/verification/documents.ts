import { logError } from '../../../core/log'
import {
  discard,
  pickFile,
  pickPhoto,
  shrinkPhoto,
  takeContent,
  type PickedFile,
} from '../../../platform/files'

/** A document as the form holds it. */
export interface KycFile {
  fileName: string
  /** In bytes. */
  fileSize: number
  type: string
  /** The whole file as a data URL. Missing when the file cannot be read or may not be sent. */
  base64Format?: string
}

/** "overSize" for a file above the size limit, "other" for a file that cannot be used. */
export type KycFileError = 'overSize' | 'other'

export type FileSource = 'IMAGE' | 'FILE'

const LIMIT_MB = 2.6
const LONGEST_SIDE = 1920

export const isOverSizeLimit = (bytes: number) => bytes / 1024 / 1024 > LIMIT_MB

const imageTypes = ['image/png', 'image/jpeg', 'image/jpg']
const isImage = (type: string) => imageTypes.includes(type.toLowerCase())

export const isUnsupportedType = (type: string) =>
  !isImage(type) && type.toLowerCase() !== 'application/pdf'

/** Returns undefined when the customer cancels. */
export const pickDocument = (source: FileSource) =>
  source === 'IMAGE' ? pickPhoto() : pickFile(['image/*', 'application/pdf'])

/**
 * Reads a picked file and, for a large photo, shrinks it. Returns an error for a file that cannot
 * be sent.
 */
export async function readDocument(
  picked: PickedFile,
): Promise<{ file: KycFile; error?: KycFileError }> {
  const document = await resizeLargeImage(picked)
  const { name: fileName, size: fileSize, type } = document
  const file = { fileName, fileSize, type }
  try {
    if (!isOverSizeLimit(fileSize) && !isUnsupportedType(type)) {
      const content = await takeContent(document)
      if (content) return { file: { ...file, base64Format: `data:${type};base64,${content}` } }
    } else {
      discard(document)
    }
  } catch (error) {
    logError('readDocument', error)
  }
  return { file, error: isOverSizeLimit(fileSize) ? 'overSize' : 'other' }
}

/** Shrinks a large photo. Returns other files, and photos that cannot be shrunk, unchanged. */
async function resizeLargeImage(picked: PickedFile) {
  if (!isImage(picked.type) || !isOverSizeLimit(picked.size)) return picked
  try {
    return await shrinkPhoto(picked, { longestSide: LONGEST_SIDE, quality: 0.99 })
  } catch (error) {
    logError('Unable to resize the photo', error)
    return picked
  }
}
