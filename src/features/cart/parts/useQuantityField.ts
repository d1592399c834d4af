import { useEffect, useEffectEvent, useState } from 'react'
import type { TextInputProps } from 'react-native'

import { withPlainDigits } from '../../../core/digits'
import { leaveFieldWithKeyboard } from '../../../platform/keyboard'
import { quantityIn } from '../cartModel'
import { useCartStore } from '../cartStore'

const MOST_UNITS = 99_999

interface QuantityFieldProps {
  quantity: number
  onLeave: (typed: number) => void
  onType?: (typed: number) => void
  lineGuid?: string
}

/**
 * The text field of a quantity. A typed number counts once the field loses focus. If the quantity
 * changes before that, the new quantity replaces the typed number.
 */
export function useQuantityField({ quantity, onLeave, onType, lineGuid }: QuantityFieldProps) {
  const [draft, setDraft] = useState<{ text: string; begunAt: number }>()
  const [hasFocus, setHasFocus] = useState(false)
  const text = draft?.begunAt === quantity ? draft.text : String(quantity)
  const typed = wholeUnits(text)

  useEffect(() => (hasFocus ? leaveFieldWithKeyboard() : undefined), [hasFocus])

  // A text field gets no blur event when its screen closes, so a typed quantity is saved here.
  const vanish = useEffectEvent(() => {
    const isInCart = quantityIn(useCartStore.getState().localCart.skus, lineGuid) === quantity
    if (isInCart && typed > 0 && typed !== quantity) onLeave(typed)
  })
  useEffect(() => () => vanish(), [])

  const field = {
    value: text,
    onChangeText(next) {
      const digits = withPlainDigits(next).replace(/[^\d.,]/g, '')
      setDraft({ text: digits, begunAt: quantity })
      onType?.(wholeUnits(digits))
    },
    onFocus: () => setHasFocus(true),
    onBlur() {
      setHasFocus(false)
      setDraft(undefined)
      onLeave(typed)
    },
    keyboardType: 'number-pad',
    returnKeyType: 'done',
    autoCorrect: false,
    allowFontScaling: false,
    contextMenuHidden: true,
    selectTextOnFocus: true,
  } satisfies TextInputProps

  /** The typed number, for a press on plus or minus while the field still has focus. */
  function takeTyped() {
    setDraft(undefined)
    return typed > 0 && typed !== quantity ? typed : undefined
  }
  return { field, takeTyped }
}

/** "1.5" and "1,5" are 1, "1,500" is 1500. */
const wholeUnits = (text: string) =>
  Math.min(Number.parseInt(text.replace(/,(?=\d{3})/g, ''), 10) || 0, MOST_UNITS)
