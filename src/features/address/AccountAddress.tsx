import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet } from 'react-native'

import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { column } from '../../components/Shared/page/column'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { palette, spacing } from '../../components/Shared/tokens'
import { FORM_MODE } from '../../core/config'
import { listOf } from '../../core/lists'
import { refusalOf, useReading } from '../../core/requests'
import type { ScreenProps } from '../../core/routes'
import { isSameId } from '../../core/serverValues'
import { timerAction } from '../../core/timers'
import { useReturn } from '../../core/useReturn'
import { Alert } from '../../platform/alert'
import { useHardwareBack } from '../../platform/hardwareBack'
import { ask, read, type Reply } from '../../state/operation'
import { signedInId, store, useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import {
  deleteDeliveryAddressAction,
  getDeliveryAddressByIdAction,
  getListDeliveryAddressAction,
  resetAddDeliveryAddressAction,
  resetGetDeliveryAddressByIdAction,
  resetUpdateDeliveryAddressAction,
  setDefaultDeliveryAddressAction,
  userAuthAction,
  type DeliveryAddress,
} from '../../state/users'
import { changeAddress } from './addressChanges'
import { AddressFormSheet, type FormMode } from './AddressFormSheet'
import {
  editedAddress,
  saveDeliveryAddress,
  typedAddress,
  type AddressFormValues,
} from './deliveryAddresses'
import { AddressList } from './parts/AddressList'
import { AddressListHeader } from './parts/AddressListHeader'

interface AddressForm {
  isOpen: boolean
  mode: FormMode
  /** The address that is edited. */
  id?: number
  initialValue?: AddressFormValues
}

/** Lets the form close before saving draws the loading overlay. */
const SAVE_AFTER_MS = 100

/**
 * Loads the customer's record again, since it also contains the default address, and clears old
 * replies about addresses from the store.
 */
function refreshCustomer() {
  store.dispatch(userAuthAction())
  store.dispatch(resetGetDeliveryAddressByIdAction())
  store.dispatch(resetAddDeliveryAddressAction())
  store.dispatch(resetUpdateDeliveryAddressAction())
}

/** The customer's delivery addresses, and which of them is the default. */
export function AccountAddress({ navigation, route }: ScreenProps<'AccountAddress'>) {
  const strings = useStrings()
  const isFocused = useIsFocused()
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const [form, setForm] = useState<AddressForm>({ isOpen: false, mode: FORM_MODE.CREATE })
  const [isLocating, setIsLocating] = useState(false)
  const [newAddress, setNewAddress] = useState<DeliveryAddress>()
  const addresses = useReading(['delivery-addresses', useLanguage()], () =>
    read(getListDeliveryAddressAction()),
  )
  const list = addresses.data?.data
  const isEditing = form.mode === FORM_MODE.EDIT
  /** The customer can go on. Only the list below the form may still be loading. */
  const isFormFilled = form.isOpen && form.initialValue !== undefined

  useReturn(addresses.revalidate)
  useFocusEffect(
    useCallback(() => {
      refreshCustomer()
      return refreshCustomer
    }, []),
  )

  function leave(otherwise: 'Market' | 'Basket') {
    if (route.params.isFromConfirmOrder) navigation.navigate('ConfirmOrder', { newAddress })
    else navigation.navigate(otherwise)
  }
  useHardwareBack(() => {
    leave('Basket')
    return true
  }, isFocused)

  /**
   * False once another customer has signed in. They must not get the former customer's changes or
   * errors.
   */
  const isStillHere = () => isSameId(signedInId(), customerId)

  /**
   * Shows the error of a failed change and loads the list again, which may be out of date: the
   * address may have been deleted elsewhere, or changed although the reply was lost.
   */
  function tellFailure(reply: Reply<unknown>) {
    if (!isStillHere()) return
    Alert.alert(strings.error, refusalOf(reply))
    void addresses.revalidate()
  }

  async function edit(id: number) {
    setForm({ isOpen: true, mode: FORM_MODE.EDIT, id })
    const reply = await ask(getDeliveryAddressByIdAction({ Id: id }))
    const initialValue = reply?.data ? editedAddress(reply.data) : undefined
    // By now the customer may have closed the form, or opened it for another address.
    setForm((open) =>
      open.isOpen && open.id === id
        ? { ...open, initialValue, isOpen: Boolean(initialValue) }
        : open,
    )
    if (!initialValue) tellFailure(reply)
  }

  function closeForm() {
    setForm(({ mode, initialValue }) => ({
      isOpen: false,
      mode,
      initialValue: mode === FORM_MODE.EDIT ? undefined : initialValue,
    }))
  }

  async function save(values: AddressFormValues, mode: FormMode) {
    if (!isStillHere()) return
    const reply = await saveDeliveryAddress(values)
    if (reply?.is_success) return addresses.revalidate()
    if (!isStillHere()) return
    tellFailure(reply)
    const known = values.known ?? listOf(list?.address)
    const initialValue = { ...typedAddress(values), known }
    setForm({ isOpen: true, mode, id: values.id, initialValue })
  }

  function select(address: DeliveryAddress) {
    if (route.params.isFromConfirmOrder) setNewAddress(address)
    void change(setDefaultDeliveryAddressAction({ Id: address.id }), (list) =>
      list.some(({ id, is_default }) => is_default && isSameId(id, address.id)),
    )
  }

  const remove = (Id: number) =>
    void change(
      deleteDeliveryAddressAction({ Id }),
      (list) => !list.some(({ id }) => isSameId(id, Id)),
    )

  async function change(...request: Parameters<typeof changeAddress>) {
    const reply = await changeAddress(...request)
    if (reply?.is_success) void addresses.revalidate()
    else tellFailure(reply)
  }

  return (
    <ScreenContainer
      style={styles.page}
      contentContainerStyle={styles.content}
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: strings.yourAddress }}
          onLeftComponentPress={() => leave('Market')}
        />
      }
      footerComponent={
        <>
          <AddressFormSheet
            // The key keeps the text typed for a new address out of the form for an existing one.
            key={form.mode}
            open={form.isOpen}
            title={isEditing ? strings.editAddress : strings.addNewAddress}
            formMode={form.mode}
            initialValue={form.initialValue}
            onBottomSheetClose={closeForm}
            onFormSubmitting={setIsLocating}
            onFormSubmit={(values, mode) => {
              setForm((open) => ({ ...open, initialValue: undefined }))
              timerAction(() => void save(values, mode), SAVE_AFTER_MS)
            }}
          />
          <LoadingOverlay visible={isLocating || (!isIdle && !isFormFilled)} text="" />
        </>
      }
    >
      <AddressListHeader
        hasActivePo={list?.has_active_po === true}
        onCreateAddressPress={() =>
          setForm(({ mode, initialValue }) => ({
            isOpen: true,
            mode: FORM_MODE.CREATE,
            initialValue: mode === FORM_MODE.CREATE ? initialValue : undefined,
          }))
        }
      />
      {addresses.error ? (
        <TryAgain onPress={addresses.revalidate} />
      ) : (
        <AddressList
          list={list}
          onEditAddress={(id) => void edit(id)}
          onCardSelected={select}
          onDeleteAddress={remove}
        />
      )}
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: palette.white },
  content: {
    gap: spacing[4],
    ...column,
    padding: spacing[4],
  },
})
