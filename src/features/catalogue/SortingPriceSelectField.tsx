import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { ModalBottom } from '../../components/Shared/dialogs/ModalBottom'
import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../components/Shared/form/Touchable'
import { images } from '../../components/Shared/pictures/images'
import { BaseText } from '../../components/Shared/text/BaseText'
import { ResultCount } from '../../components/Shared/text/ResultCount'
import { fonts, palette, radii, spacing, typographyTokens } from '../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { FirebaseAnalyticsEventTypes } from '../../engagement/events'
import { useStrings } from '../../state/strings'

/** The first option is the default order. */
export const sortingOptions = [
  { value: 'RELEVANCE' },
  { value: 'PRICE_ASC' },
  { value: 'PRICE_DESC' },
] as const
export type SortingValue = (typeof sortingOptions)[number]['value']

interface SortingPriceSelectFieldProps {
  /** Shows the number of results above the button. */
  displayTotalItem?: boolean
  totalItem?: number
  onChange?: (value: SortingValue) => void
  value?: SortingValue
}

/** Lets a customer choose the order of a product list. The parent then loads the list again. */
export function SortingPriceSelectField({
  displayTotalItem = false,
  totalItem = 0,
  onChange,
  value = sortingOptions[0].value,
}: SortingPriceSelectFieldProps) {
  const strings = useStrings()
  const choices = useDisclosure()
  const [chosen, setChosen] = useState(value)
  const [followedValue, setFollowedValue] = useState(value)

  if (followedValue !== value) {
    setFollowedValue(value)
    setChosen(value)
  }

  const { title, options } = strings.sorting_price
  const isSorted = chosen !== sortingOptions[0].value

  const toggle = () => {
    choices.toggle()
    FirebaseAnalytics.logActivityByAction(FirebaseAnalyticsEventTypes.select_sorting_order)
  }
  const choose = (next: SortingValue) => {
    setChosen(next)
    choices.close()
    onChange?.(next)
  }

  return (
    <View style={styles.field}>
      {displayTotalItem && <ResultCount count={totalItem} />}
      <Touchable
        accessibilityState={{ expanded: choices.isOpen }}
        hitSlop={4}
        onPress={toggle}
        style={[styles.button, isSorted && styles.sortedButton]}
      >
        <Image
          source={images.sortingPrice.sortingAll}
          style={[styles.icon, isSorted && styles.sortedIcon]}
        />
        <BaseText style={[styles.label, isSorted && styles.sortedLabel]}>
          {`${title}: ${options[chosen]}`}
        </BaseText>
      </Touchable>

      <ModalBottom visible={choices.isOpen} title={title} onClose={choices.close}>
        <View accessibilityRole="radiogroup">
          {sortingOptions.map((option, index) => (
            <Touchable
              key={option.value}
              accessibilityRole="radio"
              accessibilityState={{ checked: option.value === chosen }}
              onPress={() => choose(option.value)}
              style={[styles.option, index > 0 && styles.hairline]}
            >
              <BaseText style={styles.optionLabel}>{options[option.value]}</BaseText>
              <Image
                source={
                  option.value === chosen ? images.icon.radioChecked : images.icon.radioUnchecked
                }
                style={styles.icon}
              />
            </Touchable>
          ))}
        </View>
      </ModalBottom>
    </View>
  )
}

const styles = StyleSheet.create({
  field: { alignItems: 'flex-start', gap: spacing[2] },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 36,
    paddingHorizontal: spacing[3],
    borderRadius: radii.full,
    backgroundColor: palette.gray[100],
  },
  sortedButton: { backgroundColor: palette.primaryBackground },
  icon: { width: 20, height: 20 },
  sortedIcon: { tintColor: palette.deepSea },
  label: { fontSize: 14, color: palette.gray[500] },
  sortedLabel: { fontFamily: fonts.bold, color: palette.deepSea },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
  },
  hairline: { borderTopWidth: 1, borderTopColor: palette.separatedItem },
  optionLabel: {
    fontFamily: typographyTokens.fontConfig.Prompt.regular,
    fontSize: 14,
    color: palette.gray[800],
  },
})
