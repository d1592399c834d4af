import { createContext, useContext, useEffect, useState } from 'react'

import { listOf } from '../../../../core/lists'
import { RouteName } from '../../../../core/routes'
import { onNetworkChange } from '../../../../platform/network'
import { useAppSelector } from '../../../../state/store'
import { useLanguage } from '../../../../state/strings'
import { itemAddress, type PostRecord } from '../../posts'

interface EmptyItems {
  addresses: readonly string[]
  report: (address: string, isFailed?: boolean) => void
}

/** The addresses of the items in a section that have nothing to show. */
export const EmptyItemsContext = createContext<EmptyItems>({ addresses: [], report: () => {} })

interface Report {
  address: string
  isFailed: boolean
}

const hasFailures = (reports: Report[]) => reports.some(({ isFailed }) => isFailed)

/** Without failures, this is the same list, so that nothing is drawn again. */
const withoutFailures = (reports: Report[]) =>
  hasFailures(reports) ? reports.filter(({ isFailed }) => !isFailed) : reports

/**
 * Items that could not be loaded are tried again when the customer returns to the market, and when
 * the connection is back.
 */
export function useEmptyItems(): EmptyItems & { hasFailures: boolean } {
  const isOnMarket = useAppSelector(({ nav }) => nav.routeName === RouteName.MARKET)
  const [wasOnMarket, setWasOnMarket] = useState(isOnMarket)
  const [reports, setReports] = useState<Report[]>([])

  useEffect(
    () =>
      onNetworkChange(({ isConnected }) => {
        if (isConnected) setReports(withoutFailures)
      }),
    [],
  )
  if (isOnMarket !== wasOnMarket) {
    setWasOnMarket(isOnMarket)
    if (isOnMarket) setReports(withoutFailures)
  }
  return {
    addresses: reports.map(({ address }) => address),
    hasFailures: hasFailures(reports),
    report: (address, isFailed = false) =>
      setReports((known) =>
        known.some((report) => report.address === address)
          ? known
          : [...known, { address, isFailed }],
      ),
  }
}

/**
 * The items of a post that are not known to be empty, with their addresses. A post without any is
 * not drawn.
 */
export const shownItems = (
  { items, guid }: PostRecord,
  language: string,
  empty: readonly string[],
) =>
  listOf(items)
    .map((item) => ({ item, url: itemAddress(item, guid, language) }))
    .filter(({ url }) => !empty.includes(url))

export function useShownItems(post: PostRecord) {
  const { addresses, report } = useContext(EmptyItemsContext)
  return { items: shownItems(post, useLanguage(), addresses), reportEmpty: report }
}
