import type { ComponentType } from 'react'

import { postHandlers } from '../../postHandlers'
import type { ContentColumn, PostRecord } from '../../posts'
import { PostType } from '../../postTypes'
import { PostBanner } from './PostBanner'
import { PostBrandHighlight } from './PostBrandHighlight'
import { PostCategory } from './PostCategory'
import type { PostRendererProps } from './PostFrame'
import { PostHotDeal, PostMini } from './PostHotDeal'
import { PostNormal } from './PostNormal'
import { PostPremiumBrand } from './PostPremiumBrand'
import { PostPromotions } from './PostPromotions'
import { PostSpecial } from './PostSpecial'

const renderers: Partial<Record<PostType, ComponentType<PostRendererProps>>> = {
  [PostType.POST_SPECIAL]: PostSpecial,
  [PostType.POST_NORMAL]: PostNormal,
  [PostType.POST_MINI]: PostMini,
  [PostType.POST_CATEGORY]: PostCategory,
  [PostType.POST_BANNER]: PostBanner,
  [PostType.POST_PREMIUM_BRAND]: PostPremiumBrand,
  [PostType.POST_PROMOTIONS]: PostPromotions,
  [PostType.POST_BRAND_HIGHLIGHT]: PostBrandHighlight,
  [PostType.POST_HOT_DEAL]: PostHotDeal,
}

/** Editors may place posts that this version of the app cannot draw yet, or leave a place empty. */
export const hasPost = ({ post }: Partial<ContentColumn>) =>
  Boolean(post?.items?.length && renderers[post.type])

interface PostsSectionProps {
  post: PostRecord
  /** The place of the post's section, for analytics. */
  seq: number
  isViewVisible: boolean
  width: number
}

/** Draws a post the way its type wants. A type that belongs elsewhere draws nothing. */
export function PostsSection({ post, seq, isViewVisible, width }: PostsSectionProps) {
  const Renderer = renderers[post.type]
  if (!Renderer) return null
  return (
    <Renderer
      post={post}
      isViewVisible={isViewVisible}
      width={width}
      {...postHandlers(post, seq)}
    />
  )
}
