import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import type { DeliveryTimeSlot } from '../checkoutRecords'
import { DateTimeSelector } from './DateTimeSelector'
import { DateTimeSkeleton } from './DateTimeSkeleton'
import { SectionCard } from './SectionCard'
import { SectionErrorText } from './SectionErrorText'

interface SectionSelectTimeProps {
  title: string
  /** A text below the slots. */
  note?: string
  timeSlotList?: DeliveryTimeSlot[]
  selectedItem: DeliveryTimeSlot | null
  scrollToSelectedItem?: number | boolean
  isLoading?: boolean
  errorMessage?: string
  onTryAgain?: () => void
  onDatePress: (slot: DeliveryTimeSlot) => void
  style?: StyleProp<ViewStyle>
}

/** The slots of one delivery. Draws nothing when the cart does not need that delivery. */
function SectionSelectTime({
  title,
  note = '',
  timeSlotList = [],
  selectedItem,
  scrollToSelectedItem,
  isLoading = false,
  errorMessage = '',
  onTryAgain,
  onDatePress,
  style,
}: SectionSelectTimeProps) {
  if (isLoading) {
    return (
      <View style={[styles.loading, style]}>
        <DateTimeSkeleton />
      </View>
    )
  }
  if (timeSlotList.length === 0 && errorMessage === '') return null
  return (
    <SectionCard SectionTitleProps={{ title }} isHighlighted={!selectedItem} style={style}>
      {errorMessage ? (
        <SectionErrorText message={errorMessage} onTryAgain={onTryAgain} />
      ) : (
        <DateTimeSelector
          items={timeSlotList}
          selectedItem={selectedItem}
          scrollToSelectedItem={scrollToSelectedItem}
          onItemPress={onDatePress}
          itemContainerStyle={styles.tile}
        />
      )}
      {note !== '' && (
        <Typography variant="body1" style={styles.note}>
          {note}
        </Typography>
      )}
    </SectionCard>
  )
}

type DeliveryProps = Omit<SectionSelectTimeProps, 'title' | 'note'>

export function SectionNormalSelectTime({
  isCustomerZoneS = false,
  ...slots
}: DeliveryProps & { isCustomerZoneS?: boolean }) {
  const strings = useStrings()
  return (
    <SectionSelectTime
      {...slots}
      title={isCustomerZoneS ? strings.generalDeriveryTimeZoneS : strings.generalDeriveryTime}
      note={isCustomerZoneS ? strings.deliveryDateZoneS.info : ''}
    />
  )
}

export function SectionColdChainSelectTime(slots: DeliveryProps) {
  const strings = useStrings()
  return <SectionSelectTime {...slots} title={strings.coldChainDeliveryTimeSlotTitle} />
}

const styles = StyleSheet.create({
  loading: { paddingVertical: spacing[4], backgroundColor: palette.white },
  tile: { minHeight: 46 },
  note: { marginHorizontal: spacing[4], color: palette.gray[500] },
})
