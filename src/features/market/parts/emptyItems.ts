import { createContext, useContext } from 'react'

import { useLanguage } from '../../../state/strings'
import { itemAddress, type PostRecord } from '../posts'

interface EmptyItems {
  addresses: readonly string[]
  report: (address: string) => void
}

/** The items of a section that turned out to have nothing to show, by their addresses. */
export const EmptyItemsContext = createContext<EmptyItems>({ addresses: [], report: () => {} })

/** What a post still has to show, each item with its address. A post without any is not drawn. */
export const shownItems = (
  { items = [], guid }: PostRecord,
  language: string,
  empty: readonly string[],
) =>
  items
    .map((item) => ({ item, url: itemAddress(item, guid, language) }))
    .filter(({ url }) => !empty.includes(url))

export function useShownItems(post: PostRecord) {
  const { addresses, report } = useContext(EmptyItemsContext)
  return { items: shownItems(post, useLanguage(), addresses), reportEmpty: report }
}
