import type { ReactNode } from 'react'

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

/** Functions, so that only the code of the post types on the page runs. */
const drawings: Partial<Record<PostType, (post: PostRendererProps) => ReactNode>> = {
  [PostType.POST_SPECIAL]: (post) => <PostSpecial {...post} />,
  [PostType.POST_NORMAL]: (post) => <PostNormal {...post} />,
  [PostType.POST_MINI]: (post) => <PostMini {...post} />,
  [PostType.POST_CATEGORY]: (post) => <PostCategory {...post} />,
  [PostType.POST_BANNER]: (post) => <PostBanner {...post} />,
  [PostType.POST_PREMIUM_BRAND]: (post) => <PostPremiumBrand {...post} />,
  [PostType.POST_PROMOTIONS]: (post) => <PostPromotions {...post} />,
  [PostType.POST_BRAND_HIGHLIGHT]: (post) => <PostBrandHighlight {...post} />,
  [PostType.POST_HOT_DEAL]: (post) => <PostHotDeal {...post} />,
}

/**
 * False for a column that our editors left empty, and for a type of post that this version of the
 * app does not know.
 */
export const hasPost = ({ post }: Partial<ContentColumn>) =>
  Boolean(post?.items?.length && drawings[post.type])

interface PostsSectionProps {
  post: PostRecord
  /** The position of the post's section on the page, for analytics. */
  seq: number
  isViewVisible: boolean
  width: number
}

/** Draws a post according to its type. Types that the market home does not show draw nothing. */
export function PostsSection({ post, seq, isViewVisible, width }: PostsSectionProps) {
  return drawings[post.type]?.({ post, isViewVisible, width, ...postHandlers(post, seq) })
}
