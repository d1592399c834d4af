import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { fonts, palette } from '../../components/Shared/tokens'
import { listOf } from '../../core/lists'
import { useQuestion } from '../../core/pressedCalls'
import { refusalOf, useReading } from '../../core/requests'
import type { ScreenNavigation, ScreenProps } from '../../core/routes'
import { useReturn } from '../../core/useReturn'
import { Alert } from '../../platform/alert'
import { read } from '../../state/operation'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import {
  getListDeliveryAddressAction,
  saveDeliveryAddressAction,
  updateDeliveryAddressAction,
} from '../../state/users'
import { SearchCartButtons } from '../catalogue/SearchCartButtons'
import { changeAddress, isStored } from './addressChanges'
import { areasOf, type ChosenAreas } from './deliveryAddresses'
import { ConfirmAddressDialog } from './parts/ConfirmAddressDialog'
import { PinLocationForm, type PinnedLocation } from './parts/PinLocationForm'
import { SelectDeliveryAreaModal } from './parts/SelectDeliveryAreaModal'

/** Lets the customer mark their default address on the map, which an order requires. */
export function PinLocation({ navigation }: ScreenProps<'PinLocation'>) {
  const strings = useStrings()
  const contactName = useAppSelector(({ auths }) => auths.authModel.data?.shop_name)
  const { address, isLoading, error, revalidate } = useDefaultAddress()
  // The customer may come back from choosing another address.
  useReturn(revalidate)
  const place = address && `${address.id} ${address.sub_district_id}`
  const [chosen, setChosen] = useState<{ of?: string; areas: Required<ChosenAreas> }>()
  const areas = chosen?.of === place ? chosen?.areas : undefined
  const [pinned, setPinned] = useState<PinnedLocation>()
  const customer = useQuestion((body: ReturnType<typeof addressOf>) =>
    changeAddress(updateDeliveryAddressAction(body), isStored(body)),
  )
  const shop = useQuestion((body: ReturnType<typeof shopAddressOf>) =>
    changeAddress(saveDeliveryAddressAction(body)),
  )

  async function confirm() {
    setPinned(undefined)
    if (!pinned || !areas || !address) return Alert.alert(strings.error)
    // Saves the delivery address first, then the shop's address. Stops if the customer has left the
    // screen meanwhile.
    const updated = await customer.send(addressOf(areas, pinned, address.id))
    const reply = updated?.is_success
      ? await shop.send(shopAddressOf(areas, pinned, contactName))
      : updated
    if (!reply?.is_success) return Alert.alert(strings.error, refusalOf(reply))
    // The customer may have gone on to another screen meanwhile.
    if (navigation.isFocused()) navigation.popTo('ConfirmOrder')
  }

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <PinLocationHeader navigation={navigation} title={strings.shipping_address_info} />
      }
    >
      {error && !address ? (
        <TryAgain onPress={revalidate} />
      ) : (
        <PinLocationForm
          isWaiting={isLoading || Boolean(error) || (address && !areas)}
          storedNote={address?.delivery_remark}
          onSubmit={setPinned}
        />
      )}
      {/* Both cover the form instead of replacing it, so that it keeps everything typed. */}
      {(customer.isAsking || shop.isAsking) && (
        <View style={styles.cover}>
          <ContentLoading />
        </View>
      )}
      {/* Another address may be the default one by now, so the customer can't go on without it. */}
      {error && address && !isLoading && (
        <View style={styles.cover}>
          <TryAgain onPress={revalidate} />
        </View>
      )}
      {address && !areas && (
        <SelectDeliveryAreaModal
          key={place}
          currentData={areasOf(address)}
          onSave={(saved) => setChosen({ of: place, areas: saved })}
          onLeave={navigation.goBack}
        />
      )}
      <ConfirmAddressDialog
        pinned={pinned}
        onEdit={() => setPinned(undefined)}
        onConfirm={() => void confirm()}
      />
    </ScreenContainer>
  )
}

interface PinLocationHeaderProps {
  navigation: Pick<ScreenNavigation, 'navigate' | 'replace' | 'goBack'>
  title: string
}

const PinLocationHeader = ({ navigation, title }: PinLocationHeaderProps) => (
  <ScreenHeader
    navigation={navigation}
    placement="left"
    centerComponent={{ text: title, style: styles.title }}
    rightComponent={<SearchCartButtons navigation={navigation} />}
  />
)

/**
 * The customer's default address, always loaded from the server: the list in the store may belong
 * to another customer.
 */
function useDefaultAddress() {
  const { data, ...reading } = useReading(['default-address'], () =>
    read(getListDeliveryAddressAction()),
  )
  const list = listOf(data?.data?.address)
  return { ...reading, address: list.find(({ is_default }) => is_default) ?? list.at(0) }
}

const addressOf = (
  { province, district, subdistrict }: Required<ChosenAreas>,
  { text_address, note, region }: PinnedLocation,
  id: number,
) => ({
  id,
  province_id: Number(province.value),
  district_id: Number(district.value),
  sub_district_id: Number(subdistrict.value),
  shipping_address: text_address,
  delivery_remark: note,
  lat: region.latitude,
  lng: region.longitude,
  is_default: true,
})

const shopAddressOf = (
  { province, district, subdistrict }: Required<ChosenAreas>,
  { text_address, note, region }: PinnedLocation,
  contactname?: string,
) => ({
  lat: region.latitude,
  lng: region.longitude,
  is_show_delievery_address: true,
  is_show_delivery_address: true,
  contactname,
  remark: note,
  building: '',
  alley: '',
  street: '',
  province: province.label,
  housenumber: text_address,
  districtname: district.label,
  subdistrictname: subdistrict.label,
})

const styles = StyleSheet.create({
  // Small enough for the two buttons beside the title.
  title: { fontFamily: fonts.bold, fontSize: 18, color: palette.gray[800] },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: palette.white },
})
