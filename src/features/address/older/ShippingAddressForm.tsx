import { useState } from 'react'
import { useForm } from 'react-hook-form'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../../components/Shared/form/Button'
import { column } from '../../../components/Shared/page/column'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useQuestion } from '../../../core/pressedCalls'
import { Alert } from '../../../platform/alert'
import type { UserRecord } from '../../../state/auths'
import { ask } from '../../../state/operation'
import { useStrings } from '../../../state/strings'
import { saveBillingAddressAction, saveDeliveryAddressAction } from '../../../state/users'
import { changeAddress } from '../addressChanges'
import { ShippingAddressFields } from './parts/ShippingAddressFields'
import { TaxInvoiceRequestForm } from './parts/TaxInvoiceRequestForm'
import {
  billingAddressPayload,
  initialValues,
  shippingAddressPayload,
  type ShippingAddressFormValues,
} from './shippingAddressValues'

interface ShippingAddressFormProps {
  userInfo: UserRecord
  onSuccess: () => void
  style?: StyleProp<ViewStyle>
}

export function ShippingAddressForm({ userInfo, onSuccess, style }: ShippingAddressFormProps) {
  const strings = useStrings()
  const [location, setLocation] = useState({ lat: 0, lng: 0 })
  const { control, handleSubmit, formState } = useForm({
    // The record may change while the form is open.
    values: initialValues(userInfo),
    resetOptions: { keepDirtyValues: true },
  })
  const isEditable = userInfo.is_show_delievery_address !== false

  const saving = useQuestion((values: ShippingAddressFormValues) =>
    Promise.all([
      changeAddress(
        saveDeliveryAddressAction(
          shippingAddressPayload(values, userInfo.info, isEditable, location),
        ),
      ),
      values.tax.requested && ask(saveBillingAddressAction(billingAddressPayload(values))),
    ]),
  )

  async function save(values: ShippingAddressFormValues) {
    // `send` never resolves if the customer has left the screen meanwhile, so nothing opens then.
    const replies = await saving.send(values)
    if (replies.every((reply) => reply === false || reply?.is_success)) onSuccess()
    else Alert.alert('', strings.error)
  }

  return (
    <View style={[styles.page, style]}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <ShippingAddressFields
          control={control}
          info={userInfo.info}
          isEditable={isEditable}
          onRegionChangeComplete={setLocation}
        />
        {userInfo.is_show_company && <TaxInvoiceRequestForm control={control} />}
        <Button
          isMain
          isDisable={formState.isSubmitting}
          label={strings.confirm}
          onPress={() => void handleSubmit(save)()}
        />
      </ScrollView>
      <LoadingOverlay visible={formState.isSubmitting} text="" />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  form: {
    ...column,
    gap: spacing[6],
    padding: spacing[4],
    paddingBottom: 72,
  },
})
