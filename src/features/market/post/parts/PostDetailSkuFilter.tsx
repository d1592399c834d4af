import { startTransition, useState } from 'react'

import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { PostFilter } from '../../../catalogue/PostFilter'
import type { Sku } from '../../../product/sku'
import type { PostType } from '../../postTypes'
import type { PostDetailData } from '../postPage'

type Products = readonly Sku[]

/** The products of a post as the customer narrows them, and what the filter bar needs for it. */
export function useNarrowedSkus(skus: Products) {
  const [found, setFound] = useState<ReadonlySet<Sku['guid']>>()
  const [isFiltering, setIsFiltering] = useState(false)
  return {
    // The page may have got them anew since, in another order.
    shown: found ? skus.filter(({ guid }) => found.has(guid)) : skus,
    isFiltering,
    filter: {
      postItems: skus,
      onFilter: (narrowed: Products) =>
        setFound(narrowed === skus ? undefined : new Set(narrowed.map(({ guid }) => guid))),
      // The letter that was typed shows first.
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
