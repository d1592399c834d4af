import { useEffect, useEffectEvent } from 'react'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { useStrings } from '../../state/strings'
import { fillText } from '../../strings/texts'
import type { CheckoutState } from './checkoutFlow'
import type { Offer } from './useOffer'

/**
 * Shows a message when the server no longer offers a date, slot or box that the customer has
 * chosen.
 */
export function useWithdrawnChoices(
  { date, slots, box, pressedBox, order }: CheckoutState,
  offer: Pick<Offer, 'date' | 'slots'>,
) {
  const strings = useStrings()

  function withdrawn() {
    if (order !== 'open') return undefined
    if (date && !offer.date) return 'deliveryDate'
    const { normal, coldChain } = offer.slots
    if ((slots.normal && !normal) || (slots.coldChain && !coldChain)) return 'deliveryTimeSlot'
    return pressedBox && pressedBox !== box.type ? 'deliveryBoxType' : undefined
  }

  const tell = useEffectEvent((name: NonNullable<ReturnType<typeof withdrawn>>) =>
    toast.tell(fillText(strings.choiceWithdrawn, { choice: strings[name] }), 'warning'),
  )
  const name = withdrawn()
  useEffect(() => {
    if (name) tell(name)
  }, [name])
}
