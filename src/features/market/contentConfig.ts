import { SizeName } from './deviceImages'
import { ActionType, TargetType } from './pageActions'
import { PostType } from './postTypes'

// The words of the back office for contents and products, each under its own name.

const byName = <Word extends string>(words: Record<string, Word>) =>
  Object.fromEntries(Object.values(words).map((word) => [word, word])) as { [Name in Word]: Name }

const imageSizeType = byName(SizeName)

export const productConfig = {
  visibilityScope: { PUBLIC: 'PUBLIC' },
  postSectionType: { NORMAL: 'NORMAL', SPECIAL: 'SPECIAL', MINI: 'MINI' },
} as const

export const pageActionConfig = { TYPE: byName(ActionType), TARGET: byName(TargetType) }

export const postConfig = { imageSizeType, postType: PostType }

export const postDetailConfig = {
  bannerSizeType: imageSizeType,
  searchFilterKey: { NAME: 'name' },
} as const

export const postPremiumBrandConfig = { imageSizeType }
