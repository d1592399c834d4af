import { StyleSheet, View } from 'react-native'

import { CautionBox } from '../../../components/Shared/notices/CautionBox'
import { images } from '../../../components/Shared/pictures/images'
import { spacing } from '../../../components/Shared/tokens'
import { roundUp } from '../../../core/money'
import { useStrings } from '../../../state/strings'
import type { BoxPrice, CartValidationResult } from '../checkoutRecords'
import {
  DELIVERY_PACKAGE_LIST,
  DeliveryBoxType,
  getPackageLabel,
  type ChosenBox,
} from '../deliveryChoices'
import { SectionCard } from './SectionCard'
import { SelectOptionItem } from './SelectOptionItem'

interface DeliveryPackageOptionsProps {
  selectedItem: ChosenBox
  availableBoxTypes?: string[]
  boxPrices?: CartValidationResult['boxPrices']
  onItemSelected: (box: ChosenBox) => void
}

interface SectionDeliveryPackageProps extends Omit<DeliveryPackageOptionsProps, 'onItemSelected'> {
  /** Notes for customers who choose the cardboard box. */
  cardBoxData?: string[]
  onSelectedItem: (box: ChosenBox) => void
}

export function SectionDeliveryPackage({
  cardBoxData = [],
  onSelectedItem,
  ...options
}: SectionDeliveryPackageProps) {
  const strings = useStrings()
  const { type } = options.selectedItem
  return (
    <SectionCard SectionTitleProps={{ title: strings.deliveryBoxType }}>
      <View style={styles.content}>
        <DeliveryPackageOptions {...options} onItemSelected={onSelectedItem} />
        {type === DeliveryBoxType.REUSABLE && (
          <CautionBox
            type="INFO"
            imageSource={images.icon.information}
            label={strings.dontForgetToPrepareUseableBag}
          />
        )}
        {type === DeliveryBoxType.CARD_BOARD && cardBoxData.length > 0 && (
          <CautionBox
            type="TRIDARY"
            imageSource={images.icon.package}
            label={cardBoxData.join('\n')}
          />
        )}
      </View>
    </SectionCard>
  )
}

function DeliveryPackageOptions({
  selectedItem,
  availableBoxTypes,
  boxPrices,
  onItemSelected,
}: DeliveryPackageOptionsProps) {
  const strings = useStrings()
  return DELIVERY_PACKAGE_LIST.map((box) => {
    const label = getPackageLabel(box.type)
    return (
      <SelectOptionItem
        key={box.type}
        label={label && strings[label]}
        isSelected={box.type === selectedItem.type}
        isDisabled={!availableBoxTypes?.includes(box.type)}
        priceLabel={boxPriceLabel(box.type, boxPrices?.[box.type], strings.free)}
        onItemPress={() => onItemSelected(box)}
      />
    )
  })
}

/** Prices to show while the server has sent none. */
const usualPrices: Record<string, BoxPrice> = { [DeliveryBoxType.CARD_BOARD]: { amountExVat: 29 } }

export function boxPriceLabel(type: string, price: BoxPrice | undefined, free: string) {
  const isKnown = price && Object.keys(price).length > 0
  const { amountExVat = 0, vat = 0 } = (isKnown ? price : usualPrices[type]) ?? {}
  const sum = roundUp(Number(amountExVat) + Number(vat))
  return sum > 0 ? `+฿${sum}` : free
}

const styles = StyleSheet.create({ content: { gap: spacing[2], paddingHorizontal: spacing[4] } })
