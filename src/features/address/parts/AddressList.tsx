import { StyleSheet, View } from 'react-native'
import Animated, { FadeInDown, FadeInUp, FadeOutUp } from 'react-native-reanimated'

import { spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import { Alert } from '../../../platform/alert'
import { useStrings } from '../../../state/strings'
import type { DeliveryAddress, DeliveryAddressList } from '../../../state/users'
import { shownAddress } from '../deliveryAddresses'
import { AddressCard } from './AddressCard'

interface AddressListProps {
  /** Undefined while the list loads. */
  list?: DeliveryAddressList
  onEditAddress?: (id: number) => void
  onCardSelected?: (address: DeliveryAddress) => void
  onDeleteAddress?: (id: number) => void
}

const SWITCH_MS = 450

/** The default address, and the others below it. */
export function AddressList({
  list,
  onEditAddress,
  onCardSelected,
  onDeleteAddress,
}: AddressListProps) {
  const strings = useStrings()
  const addresses = listOf(list?.address)
  const hasActivePo = list?.has_active_po === true
  const current = addresses.find(({ is_default }) => is_default)

  function askToDelete({ id }: DeliveryAddress) {
    const { title, description } = strings.alert.shippingAddress.delete
    Alert.alert(
      title,
      description,
      [
        { text: strings.switchCancel02, style: 'cancel' },
        { text: strings.switchOk2, onPress: () => onDeleteAddress?.(id) },
      ],
      { cancelable: false },
    )
  }

  const cardOf = ({ id, area_name, shipping_address, delivery_remark }: DeliveryAddress) => ({
    cardId: id,
    title: area_name,
    description: shownAddress(shipping_address),
    remark: delivery_remark,
    disabledEdit: hasActivePo,
    onEdit: () => onEditAddress?.(id),
  })

  return (
    <View style={styles.list}>
      <View style={styles.current}>
        {current && (
          <Animated.View key={current.id} entering={FadeInUp.duration(SWITCH_MS)}>
            <AddressCard {...cardOf(current)} isDefault actionLabel={strings.currentAddress} />
          </Animated.View>
        )}
      </View>
      {addresses
        .filter((address) => address !== current)
        .map((address) => (
          <Animated.View
            key={address.id}
            entering={FadeInDown.duration(SWITCH_MS)}
            exiting={FadeOutUp.duration(SWITCH_MS)}
          >
            <AddressCard
              {...cardOf(address)}
              disabled={hasActivePo}
              onActionPress={() => onCardSelected?.(address)}
              onDelete={() => askToDelete(address)}
            />
          </Animated.View>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[3] },
  // Keeps the addresses below in place while another one becomes the default.
  current: { minHeight: 164 },
})
