import { useForm } from 'react-hook-form'

import { BottomSheetWrapper } from '../../components/Shared/dialogs/BottomSheetWrapper'
import { useFocusOrder } from '../../components/Shared/form/useFocusOrder'
import { FORM_MODE } from '../../core/config'
import { withinLimit } from '../../core/timers'
import { getLocationFromAddress } from './addressGeocoder'
import {
  buildAddressText,
  buildGeocodeQuery,
  editedAddress,
  emptyAddress,
  isSamePlace,
  type AddressFormValues,
} from './deliveryAddresses'
import { AddressFields, addressFieldNames } from './parts/AddressFields'

export type FormMode = keyof typeof FORM_MODE

interface AddressFormSheetProps {
  open: boolean
  title?: string
  formMode?: FormMode
  /** The address to edit, or what was typed before a save that failed. */
  initialValue?: AddressFormValues
  onBottomSheetClose?: () => void
  /** True while the address is looked up on the map. */
  onFormSubmitting?: (isSubmitting: boolean) => void
  /**
   * Called with the values, including the position on the map and the address as the one text that
   * is stored.
   */
  onFormSubmit?: (values: AddressFormValues, formMode: FormMode) => void
}

/**
 * The form of a delivery address. It finishes saving even after the customer has left the screen.
 */
export function AddressFormSheet({
  open,
  title = '',
  formMode = FORM_MODE.CREATE,
  initialValue,
  onBottomSheetClose,
  onFormSubmitting,
  onFormSubmit,
}: AddressFormSheetProps) {
  const form = useForm<AddressFormValues>({
    // Checks a field when it first loses focus, and from then on at each change.
    mode: 'onTouched',
    defaultValues: emptyAddress,
    values: initialValue ?? emptyAddress,
  })

  const isEditing = formMode === FORM_MODE.EDIT
  const order = useFocusOrder(addressFieldNames(isEditing), save)

  function save() {
    void form.handleSubmit(submit, order.focusFirst)()
  }

  async function submit(values: AddressFormValues) {
    onBottomSheetClose?.()
    form.reset(emptyAddress)
    onFormSubmitting?.(true)
    const position = await findPosition(values, initialValue)
    onFormSubmitting?.(false)
    onFormSubmit?.({ ...values, ...position, shippingAddress: buildAddressText(values) }, formMode)
  }

  return (
    <BottomSheetWrapper
      open={open}
      title={title}
      closeOnAgree={false}
      onAgree={save}
      onClose={onBottomSheetClose}
    >
      <AddressFields formMethods={form} order={order} editMode={isEditing} />
    </BottomSheetWrapper>
  )
}

/** The time limit for finding an address on the map, since the customer waits for it. */
const LOOK_UP_MS = 8000

/**
 * Finds the position of an address. An address with the same house and areas keeps its position,
 * which the customer may have set by hand. If the map finds nothing, the address is saved at 0, 0.
 */
async function findPosition(values: AddressFormValues, initialValue?: AddressFormValues) {
  const { stored } = values
  if (stored?.lat && stored.lng && isSamePlace(values, editedAddress(stored))) {
    return { lat: stored.lat, lng: stored.lng }
  }
  const lookUp = getLocationFromAddress(buildGeocodeQuery(values)).catch(() => undefined)
  const { lat, lng } = (await withinLimit(lookUp, LOOK_UP_MS)) ?? {}
  if (lat !== undefined && lng !== undefined) return { lat, lng }
  const stays = initialValue !== undefined && isSamePlace(values, initialValue)
  return { lat: (stays && initialValue.lat) || 0, lng: (stays && initialValue.lng) || 0 }
}
