import { useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  FlatList,
  Image,
  StyleSheet,
  View,
  type ImageRequireSource,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { DATE_TIME_FORMAT_TYPES, dateTime, getLocaleFormatTimeFromDate } from '../../../core/dates'
import { timerAction } from '../../../core/timers'
import { isTablet } from '../../../platform/device'
import { useLanguage, useStrings, type Language } from '../../../state/strings'
import type { DeliveryDate, DeliveryTimeSlot } from '../checkoutRecords'
import { DATE_TIME_STATUS_TYPES } from '../deliveryChoices'

type Item = DeliveryDate | DeliveryTimeSlot

interface DateTimeSelectorProps<Choice extends Item> {
  items: Choice[]
  selectedItem?: Choice | null
  /** Each new number except 0 scrolls to the chosen tile. */
  scrollToSelectedItem?: number | boolean
  onItemPress: (item: Choice) => void
  itemContainerStyle?: StyleProp<ViewStyle>
}

const SETTLING_MS = 200

/** The key of a date or slot is when it begins. */
const keyOf = (item: Item) => ('date' in item ? item.date : item.start)

/** One row of dates or time slots to choose from. */
export function DateTimeSelector<Choice extends Item>({
  items,
  selectedItem,
  scrollToSelectedItem = false,
  onItemPress,
  itemContainerStyle,
}: DateTimeSelectorProps<Choice>) {
  const strings = useStrings()
  const language = useLanguage()
  const strip = useRef<FlatList<Choice>>(null)
  const [shown, setShown] = useState<number[]>([])
  const hasArrows = isTablet()

  /** Scrolls a tile to the start of the row. */
  function scrollTo(index: number) {
    const last = items.length - 1
    strip.current?.scrollToIndex({
      index: Math.min(Math.max(index, 0), last),
      viewOffset: hasArrows ? 0 : spacing[4],
    })
  }
  const showSelected = useEffectEvent(() => {
    const selected = items.findIndex((item) => selectedItem && keyOf(item) === keyOf(selectedItem))
    if (items.length === 0) return
    // Keep the tile before the chosen one visible, to show that there are others on both sides.
    if (selected > 0) scrollTo(selected - 1)
    else strip.current?.scrollToOffset({ offset: 0 })
  })
  useEffect(() => {
    if (scrollToSelectedItem) return timerAction(() => showSelected(), SETTLING_MS)
  }, [scrollToSelectedItem])

  const first = shown.at(0) ?? 0
  const last = shown.at(-1) ?? 0
  const step = Math.max(1, shown.length - 1)
  return (
    <View style={[styles.row, hasArrows && styles.rowWithArrows]}>
      {hasArrows && <Arrow image={images.icon.arrowLeft} onPress={() => scrollTo(first - step)} />}
      <FlatList
        ref={strip}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        data={items}
        keyExtractor={keyOf}
        initialNumToRender={items.length}
        onScrollToIndexFailed={() => {}}
        viewabilityConfig={halfInView}
        onViewableItemsChanged={({ viewableItems }) =>
          setShown(viewableItems.flatMap(({ index }) => index ?? []))
        }
        contentContainerStyle={[styles.strip, !hasArrows && styles.sideSpace]}
        renderItem={({ item }) => (
          <DateTimeSelectorItem
            {...labelsOf(item, language)}
            fullLabel={strings.slotIsFull}
            isSelected={selectedItem ? keyOf(item) === keyOf(selectedItem) : false}
            isNotAvailable={item.status === DATE_TIME_STATUS_TYPES.UNAVAILABLE}
            onItemPress={() => onItemPress(item)}
            style={itemContainerStyle}
          />
        )}
      />
      {hasArrows && <Arrow image={images.icon.arrowRight} onPress={() => scrollTo(last + step)} />}
    </View>
  )
}

const halfInView = { itemVisiblePercentThreshold: 50 }

/**
 * The texts of a tile. Dates are calendar days, the same in every time zone. Slots are instants,
 * shown in the time of Thailand, where the delivery takes place.
 */
function labelsOf(item: Item, language: Language) {
  if ('date' in item) {
    const day = dateTime(item.date).locale(language)
    const weekday = day.format(DATE_TIME_FORMAT_TYPES.DAY.STRING)
    const number = day.format(DATE_TIME_FORMAT_TYPES.DAY.NUMBER)
    return item.status === DATE_TIME_STATUS_TYPES.UNAVAILABLE
      ? { secondaryLabel: `${weekday} | ${number}` }
      : { secondaryLabel: weekday, primaryLabel: number, isLarge: true }
  }
  const times = [item.start, item.end].map((date) =>
    getLocaleFormatTimeFromDate({
      date,
      language,
      format: DATE_TIME_FORMAT_TYPES.TIME.HRS_MINUTES,
    }),
  )
  return { primaryLabel: times.join('-') }
}

interface DateTimeSelectorItemProps {
  /** The text on a tile that cannot be chosen. */
  fullLabel: string
  secondaryLabel?: string
  primaryLabel?: string
  isLarge?: boolean
  isSelected: boolean
  isNotAvailable: boolean
  onItemPress: () => void
  style?: StyleProp<ViewStyle>
}

function DateTimeSelectorItem({
  fullLabel,
  secondaryLabel = '',
  primaryLabel = '',
  isLarge = false,
  isSelected,
  isNotAvailable,
  onItemPress,
  style,
}: DateTimeSelectorItemProps) {
  return (
    <Touchable
      accessibilityState={{ selected: isSelected, disabled: isNotAvailable }}
      disabled={isNotAvailable}
      onPress={onItemPress}
      style={[
        styles.tile,
        style,
        isSelected && styles.selected,
        isNotAvailable && styles.unavailable,
      ]}
    >
      {secondaryLabel !== '' && (
        <Typography variant="body1" style={[styles.secondary, isSelected && styles.selectedText]}>
          {secondaryLabel}
        </Typography>
      )}
      {primaryLabel !== '' && (
        <Typography
          variant="body3"
          style={[
            styles.primary,
            isLarge && styles.large,
            isSelected && styles.selectedText,
            isNotAvailable && styles.secondary,
          ]}
        >
          {primaryLabel}
        </Typography>
      )}
      {isNotAvailable && (
        <Typography variant="body1" style={styles.chip}>
          {fullLabel}
        </Typography>
      )}
    </Touchable>
  )
}

function Arrow({ image, onPress }: { image: ImageRequireSource; onPress: () => void }) {
  return (
    <Touchable accessible={false} aria-hidden hitSlop={6} onPress={onPress} style={styles.arrow}>
      <Image source={image} accessible={false} resizeMode="contain" style={styles.arrowIcon} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  rowWithArrows: { gap: spacing[1], paddingHorizontal: spacing[1.5] },
  strip: { gap: spacing[1] },
  sideSpace: { paddingHorizontal: spacing[4] },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: spacing[1],
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.lightGray,
    borderRadius: radii.x,
    backgroundColor: palette.white,
  },
  selected: { borderColor: palette.primary, backgroundColor: palette.lightGreen },
  unavailable: { borderColor: palette.separatedItem, backgroundColor: palette.gray[50] },
  secondary: { fontSize: 12, color: palette.gray[500] },
  primary: { color: palette.gray[800] },
  large: { fontFamily: fonts.bold, fontSize: 20 },
  selectedText: { color: palette.primary },
  chip: {
    paddingHorizontal: spacing[1],
    fontSize: 10,
    color: palette.gray[500],
    borderRadius: radii.sm,
    backgroundColor: palette.gray[100],
  },
  arrow: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
  arrowIcon: { width: 24, height: 24 },
})
