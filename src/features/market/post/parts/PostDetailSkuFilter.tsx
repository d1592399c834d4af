import { startTransition, useState } from 'react'

import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { PostFilter } from '../../../catalogue/PostFilter'
import type { Sku } from '../../../product/sku'
import type { PostType } from '../../postTypes'
import type { PostDetailData } from '../postPage'

type Products = readonly Sku[]

/** The products of a post that match the filter, and the props of the filter bar. */
export function useNarrowedSkus(skus: Products) {
  const [found, setFound] = useState<ReadonlySet<Sku['guid']>>()
  const [isFiltering, setIsFiltering] = useState(false)
  return {
    // Filter by guid, because the products may have been loaded again in another order.
    shown: found ? skus.filter(({ guid }) => found.has(guid)) : skus,
    isFiltering,
    filter: {
      postItems: skus,
      onFilter: (narrowed: Products) =>
        setFound(narrowed === skus ? undefined : new Set(narrowed.map(({ guid }) => guid))),
      // A transition, so that the typed letter is drawn before the list changes.
      onFiltering: (isBusy: boolean) => startTransition(() => setIsFiltering(isBusy)),
    },
  }
}

type Filter = ReturnType<typeof useNarrowedSkus>['filter']

interface PostDetailSkuFilterProps extends Filter {
  categoryItems: PostDetailData['categories']
  postType?: PostType
}

export function PostDetailSkuFilter(filter: PostDetailSkuFilterProps) {
  return (
    <PostFilter
      {...filter}
      onLogFilterByType={(event) => FirebaseAnalytics.logActivityByAction(event)}
    />
  )
}
