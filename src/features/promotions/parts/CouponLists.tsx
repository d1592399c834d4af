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

/** The promo codes that the customer can use, and those that expired unused. */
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
      // Pass null for a missing date: undefined would mean today.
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
    // The list has no buttons to focus, so it takes the focus itself: then the keyboard can scroll
    // it.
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
