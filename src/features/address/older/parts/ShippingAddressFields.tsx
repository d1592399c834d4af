import { useState } from 'react'
import type { Control } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'

import { Input } from '../../../../components/Shared/form/Input'
import { spacing } from '../../../../components/Shared/tokens'
import type { UserRecord } from '../../../../state/auths'
import { useStrings } from '../../../../state/strings'
import { AddressDetails } from '../../AddressDetails'
import { AddressMapPreview } from '../../AddressMapPreview'
import { houseFields, MAX_REMARK_LENGTH, type House } from '../../houseFields'
import { searchTextOf, type ShippingAddressFormValues } from '../shippingAddressValues'
import { RuledField } from './RuledField'

interface ShippingAddressFieldsProps {
  control: Control<ShippingAddressFormValues>
  info: UserRecord['info']
  /** If false, the address is read-only. */
  isEditable: boolean
  onRegionChangeComplete: (location: { lat: number; lng: number }) => void
}

/** The recipient and the address. The map shows the typed address. */
export function ShippingAddressFields({
  control,
  info = {},
  isEditable,
  onRegionChangeComplete,
}: ShippingAddressFieldsProps) {
  const strings = useStrings()
  const [searchParts, setSearchParts] = useState<Partial<House>>({})

  return (
    <View style={styles.fields}>
      <RuledField
        control={control}
        name="contactName"
        label={strings.recipient}
        required={strings.errors.recipientRequired}
        maxLength={50}
      />
      {isEditable ? (
        <>
          {houseFields.map(({ name, maxLength }) => (
            <RuledField
              key={name}
              control={control}
              name={name}
              label={strings[name]}
              required={name === 'houseNumber' ? strings.errors.houseNumberRequired : undefined}
              maxLength={maxLength}
              onEndEditing={(text) => setSearchParts({ ...searchParts, [name]: text })}
            />
          ))}
          <RuledField
            control={control}
            name="deliveryRemark"
            label={strings.deliveryRemark}
            maxLength={MAX_REMARK_LENGTH}
          />
          <Input isDisable label={strings.zoneProvince} value={info.privincename} />
          <Input isDisable label={strings.zoneDistrict} value={info.areaname} />
          <Input isDisable label={strings.zoneSubDistrict} value={info.subdistrictname} />
          <AddressMapPreview
            searchText={searchTextOf(searchParts, info)}
            onRegionChangeComplete={(location, isByHand) => {
              // At first the map shows the centre of the customer's area, which is not the position
              // of their house.
              if (isByHand || searchParts.houseNumber) onRegionChangeComplete(location)
            }}
            style={styles.map}
          />
        </>
      ) : (
        <AddressDetails address={info.fulladdress} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ fields: { gap: spacing[3] }, map: { height: 360 } })
