import { useImperativeHandle, useRef, type Ref } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { fonts, palette, radii } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import type { CartSkuChange } from '../cartModel'
import { useQuantityField } from './useQuantityField'

interface StepperButtonProps {
  /** Lists reuse their cells: the guid keeps a half-typed quantity from moving to another line. */
  lineGuid?: string
  /** The quantity; the caller changes it after each step. */
  initialValue: number
  /** Called after a press on plus (`ADD`) and after a typed quantity (`REPLACE`). */
  onStepNext: (quantity: number, action: Exclude<CartSkuChange['action'], 'REMOVE'>) => void
  onStepBack: (quantity: number) => void
  /** Called instead when the new quantity would be 0. */
  onValueLowerThanMin?: () => void
  /** Called when the field loses focus with an unchanged quantity. */
  onEqual?: (quantity: number) => void
  /** Called with each number while the customer types. */
  onInputChange?: (typed: number) => void
  stepNextButtonProps?: { disabled?: boolean }
  stepBackButtonProps?: { disabled?: boolean }
  disabled?: boolean
  /** Marks a quantity that is higher than the stock. */
  isExceededQuota?: boolean
  style?: StyleProp<ViewStyle>
}

/** The quantity in a row of the cart: a minus button, a number field and a plus button. */
export function StepperButton({
  lineGuid,
  initialValue: quantity,
  onStepNext,
  onStepBack,
  onValueLowerThanMin,
  onEqual,
  onInputChange,
  stepNextButtonProps,
  stepBackButtonProps,
  disabled = false,
  isExceededQuota = false,
  style,
}: StepperButtonProps) {
  const strings = useStrings()
  const field = useRef<TypedQuantity>(null)

  function leave(typed: number) {
    if (typed === quantity) onEqual?.(quantity)
    else if (typed === 0) onValueLowerThanMin?.()
    else onStepNext(typed, 'REPLACE')
  }

  function step(by: 1 | -1) {
    const typed = field.current?.takeTyped()
    if (typed !== undefined) leave(typed + by)
    else if (by > 0) onStepNext(quantity + 1, 'ADD')
    else if (quantity > 1) onStepBack(quantity - 1)
    else onValueLowerThanMin?.()
  }

  return (
    <View style={[styles.frame, isExceededQuota && styles.exceeded, style]}>
      <StepButton
        icon="minus"
        side="left"
        label={strings.decreaseQuantity}
        disabled={disabled || stepBackButtonProps?.disabled}
        onPress={() => step(-1)}
      />
      <QuantityField
        key={lineGuid}
        ref={field}
        lineGuid={lineGuid}
        quantity={quantity}
        disabled={disabled}
        onLeave={leave}
        onType={onInputChange}
      />
      <StepButton
        icon="plus"
        side="right"
        label={strings.increaseQuantity}
        disabled={disabled || stepNextButtonProps?.disabled}
        onPress={() => step(1)}
      />
    </View>
  )
}

type TypedQuantity = Pick<ReturnType<typeof useQuantityField>, 'takeTyped'>

type QuantityFieldProps = Parameters<typeof useQuantityField>[0] & {
  disabled: boolean
  ref: Ref<TypedQuantity>
}

function QuantityField({ disabled, ref, ...quantity }: QuantityFieldProps) {
  const strings = useStrings()
  const { field, takeTyped } = useQuantityField(quantity)
  useImperativeHandle(ref, () => ({ takeTyped }))
  return (
    <TextInput
      {...field}
      accessibilityLabel={strings.quantity}
      hitSlop={{ top: 5, bottom: 5 }}
      editable={!disabled}
      style={[
        styles.quantity,
        field.value.length > 3 && styles.longQuantity,
        disabled && styles.disabledQuantity,
      ]}
    />
  )
}

interface StepButtonProps {
  icon: IconName
  /**
   * Whether the button stands left or right of the number. Its touch area is larger on that side.
   */
  side: 'left' | 'right'
  label: string
  disabled?: boolean
  onPress: () => void
}

function StepButton({ icon, side, label, disabled = false, onPress }: StepButtonProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={{ top: 5, bottom: 5, [side]: 8 }}
      onPress={onPress}
      style={styles.step}
    >
      <Icon name={icon} size={16} color={disabled ? palette.gray[300] : palette.primary} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    width: 112,
    height: 36,
    borderWidth: 1,
    borderColor: palette.lightGray,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  exceeded: { borderColor: palette.danger },
  step: { width: 36, alignItems: 'center', justifyContent: 'center' },
  quantity: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    textAlign: 'center',
    fontFamily: fonts.bold,
    fontSize: 16,
    color: palette.gray[800],
  },
  longQuantity: { fontSize: 12 },
  disabledQuantity: { color: palette.gray[500] },
})
