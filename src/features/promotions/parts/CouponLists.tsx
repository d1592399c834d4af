import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'

import { InfiniteVerticalList } from '../../../components/Shared/lists/InfiniteVerticalList'
import { spacing } from '../../../components/Shared/tokens'
import { DATE_TIME_FORMAT_TYPES, getLocaleFormatTimeFromDate } from '../../../core/dates'
import { useLanguage } from '../../../state/strings'
import type { PromoCodeRecord, PromoCodeTransaction } from '../promoCodes'
import { CouponCard } from './CouponCard'
import { NoCoupons } from './NoCoupons'

interface CouponListProps<Item> {
  items?: readonly Item[]
  isRefreshing: boolean
  onRefresh: () => void
}

/** The codes that can be used, and those that have ended unused. */
export function PromoCodeActiveList(props: CouponListProps<PromoCodeRecord>) {
  const dayOf = useDay()
  return (
    <CouponList
      {...props}
      draw={({ title, status, discountType, volume, startDate, endDate }) => (
        <CouponCard
          title={title}
          isActive={status === 'ACTIVE'}
          type={discountType}
          amount={volume}
          validDateStart={dayOf(startDate)}
          validDateEnd={dayOf(endDate)}
        />
      )}
    />
  )
}

export function PromoCodeUsedList(props: CouponListProps<PromoCodeTransaction>) {
  const dayOf = useDay()
  return (
    <CouponList
      {...props}
      draw={({ status, usedAt, promoCode }) => (
        <CouponCard
          title={promoCode?.description}
          isActive={status === 'ACTIVE'}
          type={promoCode?.discountType}
          amount={promoCode?.volume}
          validDateStart={dayOf(promoCode?.startDate)}
          validDateEnd={dayOf(promoCode?.endDate)}
          usedDate={dayOf(usedAt)}
        />
      )}
    />
  )
}

function useDay() {
  const language = useLanguage()
  return (date?: string | null) =>
    getLocaleFormatTimeFromDate({
      // A missing date would be read as today's.
      date: date ?? null,
      language,
      format: DATE_TIME_FORMAT_TYPES.DD_MM_YYYY,
    })
}

interface DrawnListProps<Item> extends CouponListProps<Item> {
  draw: (item: Item) => ReactElement
}

const CouponList = <Item extends { guid: string }>({ draw, ...list }: DrawnListProps<Item>) => (
  <InfiniteVerticalList
    disableHeaderComponent
    enablePullRefresh
    // Nothing in it can be pressed: the keyboard scrolls the list itself.
    tabIndex={0}
    keyExtractor={({ guid }) => guid}
    renderItem={({ item }) => draw(item)}
    contentContainerStyle={styles.list}
    ListEmptyComponent={NoCoupons}
    {...list}
  />
)

const styles = StyleSheet.create({
  list: { paddingHorizontal: spacing[4], paddingVertical: spacing[3] },
})
