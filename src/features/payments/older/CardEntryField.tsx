import { useEffect, useRef } from 'react'

import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { AddNewCardForm } from '../cards/AddNewCardForm'
import { cardErrors, type CardErrors, type CardValues } from '../cards/cardRules'

export interface CardFormRecord {
  /** True when every field is complete and valid. */
  valid: boolean
  values: { number: string; expiry: string; cvc: string; name: string }
}

export const emptyCard: CardFormRecord = {
  valid: false,
  values: { number: '', expiry: '', cvc: '', name: '' },
}

interface CardEntryFieldProps {
  card: CardFormRecord
  onUpdateCard: (card: CardFormRecord) => void
}

/** The length from which a field is checked: no error is shown while it is still being typed. */
const fullLength: Record<keyof CardValues, number> = {
  cardNumber: 16,
  expired: 5,
  ccv: 3,
  name: Infinity,
}

/** A card form that reports after each change whether the card is complete. */
export function CardEntryField({ card, onUpdateCard }: CardEntryFieldProps) {
  const order = useFocusOrder(['cardNumber', 'expired', 'ccv', 'name'])
  const { number, expiry, cvc, name } = card.values
  const values: CardValues = { cardNumber: number, expired: expiry, ccv: cvc, name }
  const errors = Object.fromEntries(
    Object.entries(cardErrors(values, new Date())).filter(([field]) => {
      const key = field as keyof CardValues
      return values[key].length >= fullLength[key]
    }),
  ) as CardErrors

  // Phones fill in several fields before the next render, so `change` reads the latest values here.
  const latest = useRef(values)
  useEffect(() => {
    latest.current = values
  })

  function change(changed: Partial<CardValues>) {
    latest.current = { ...latest.current, ...changed }
    const { cardNumber, expired, ccv, ...next } = latest.current
    onUpdateCard({
      valid: Object.keys(cardErrors(latest.current, new Date())).length === 0,
      values: { number: cardNumber, expiry: expired, cvc: ccv, name: next.name },
    })
  }

  return <AddNewCardForm values={values} errors={errors} order={order} onChange={change} />
}
