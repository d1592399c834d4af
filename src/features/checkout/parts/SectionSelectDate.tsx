import { StyleSheet } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import { DATE_TIME_FORMAT_TYPES, dateTime } from '../../../core/dates'
import { useLanguage, useStrings, type Language } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import type { DeliveryDate } from '../checkoutRecords'
import { DateTimeSelector } from './DateTimeSelector'
import { DateTimeSkeleton } from './DateTimeSkeleton'
import { DeliveryNoticeRow } from './DeliveryNoticeRow'
import { SectionCard } from './SectionCard'
import { SectionErrorText } from './SectionErrorText'

interface SectionSelectDateProps {
  dateList?: DeliveryDate[]
  selectedItem?: DeliveryDate
  scrollToSelectedItem?: number
  isLoading?: boolean
  errorMessage?: string
  onTryAgain?: () => void
  /**
   * The customer lives in zone S, where a carrier delivers: they choose the day on which the
   * carrier gets the order.
   */
  isCustomerZoneS?: boolean
  /** One of the deliveries has no free slot on the chosen date. */
  isUnDeliveryTimeSlot?: boolean
  isUndeliveryPrivatePrice?: boolean
  onDatePress: (date: DeliveryDate) => void
}

export function SectionSelectDate({
  dateList = [],
  selectedItem,
  scrollToSelectedItem,
  isLoading = false,
  errorMessage = '',
  onTryAgain,
  isCustomerZoneS = false,
  isUnDeliveryTimeSlot = false,
  isUndeliveryPrivatePrice = false,
  onDatePress,
}: SectionSelectDateProps) {
  const strings = useStrings()
  const language = useLanguage()
  const { title, subtitle } = strings.deliveryDateZoneS
  const titleProps = {
    title: isCustomerZoneS ? title : strings.deliveryDate,
    subtitle: isCustomerZoneS ? subtitle : '',
    description: monthHeading(dateList, language),
  }
  const isShown = !isLoading && !errorMessage
  return (
    <SectionCard SectionTitleProps={titleProps} isHighlighted={!selectedItem}>
      {isLoading && <DateTimeSkeleton />}
      {!isLoading && errorMessage !== '' && (
        <SectionErrorText message={errorMessage} onTryAgain={onTryAgain} />
      )}
      {isShown && (
        <DateTimeSelector
          items={dateList}
          selectedItem={selectedItem}
          scrollToSelectedItem={scrollToSelectedItem}
          onItemPress={onDatePress}
          itemContainerStyle={styles.tile}
        />
      )}
      {isShown && selectedItem && isUnDeliveryTimeSlot && (
        <DeliveryNoticeRow
          icon="truck"
          message={fillText(strings.PleaseSelectDifferentDate, {
            date: writtenDate(selectedItem.date, language),
          })}
        />
      )}
      {isShown && isUndeliveryPrivatePrice && (
        <DeliveryNoticeRow icon="receipt" message={strings.privatePriceTimeslot} />
      )}
    </SectionCard>
  )
}

/** The heading above the dates: "May", or "May - June" when they are in two months. */
function monthHeading(dates: DeliveryDate[], language: Language) {
  const [first, last] = [dates.at(0), dates.at(-1)].map((entry) => dateTime(entry?.date))
  if (dates.length === 0) return ''
  const months = first.isSame(last, 'month') ? [first] : [first, last]
  return months
    .map((date) => date.locale(language).format(DATE_TIME_FORMAT_TYPES.MONTH.FULL))
    .join(' - ')
}

/** "3 June 2024"; in Thai the year is that of the Buddhist era. */
function writtenDate(date: string, language: Language) {
  const day = dateTime(date).locale(language)
  if (!day.isValid()) return ''
  return day.format(language === 'th' ? 'D MMMM BBBB' : 'D MMMM YYYY')
}

const styles = StyleSheet.create({
  tile: { minWidth: 80, minHeight: 66, paddingHorizontal: spacing[1] },
})
