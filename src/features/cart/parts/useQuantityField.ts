import { useState } from 'react'
import type { TextInputProps } from 'react-native'

const MOST_UNITS = 99_999

/**
 * The text field of a quantity. What is typed counts once the field is left; a quantity that changes
 * in the meantime replaces it.
 */
export function useQuantityField(quantity: number, onLeave: (typed: number) => void) {
  const [draft, setDraft] = useState<{ text: string; begunAt: number }>()
  const text = draft?.begunAt === quantity ? draft.text : String(quantity)

  return {
    value: text,
    onChangeText: (typed) => setDraft({ text: typed.replace(/[^\d.,]/g, ''), begunAt: quantity }),
    onBlur: () => {
      setDraft(undefined)
      onLeave(Math.min(wholeUnits(text), MOST_UNITS))
    },
    keyboardType: 'number-pad',
    returnKeyType: 'done',
    autoCorrect: false,
    contextMenuHidden: true,
    selectTextOnFocus: true,
  } satisfies TextInputProps
}

/** "1.5" and "1,5" are 1, "1,500" is 1500. */
const wholeUnits = (text: string) => Number.parseInt(text.replace(/,(?=\d{3})/g, ''), 10) || 0
