import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { persistStorage } from '../../platform/keyValueStore'
import { onCustomerChange } from '../../state/customerChange'
import { needsAlcoholNotice } from './selling'
import type { Sku } from './sku'

type ItemId = number | string

interface Disclaimer {
  /** The notice was accepted on this device. */
  alcoholAccepted: boolean
  /** The ids of products of the base API that are alcohol. */
  alcoholMatchIds: ItemId[]
  validatedId: ItemId
  /** A product was validated, and `AlcoholDisclaimerSheet` has not handled it yet. */
  isValidated: boolean
  /** The last validated product needs the notice. */
  isInvalid: boolean
}

interface Validation {
  itemId?: ItemId
  isInvalid?: boolean
  /** Puts the product into the cart; runs once, if the customer accepts the notice. */
  add?: () => void
}

interface DisclaimerStore extends Disclaimer {
  /**
   * The `add` that is called when the customer accepts the notice. It is not stored on the device.
   */
  waitingAdd?: () => void
  resetValidated: () => void
  validateProductItem: (validation: Validation) => void
  setAlcoholDisclaimerAccepted: (isAccepted: boolean) => void
  resetAlcoholDisclaimerAccepted: () => void
  forgetWaitingAdd: () => void
  setAlcoholMatchIds: (ids?: ItemId[]) => void
  setIsInvalid: (isInvalid: boolean) => void
}

/**
 * Keeps alcohol out of the cart until the customer has accepted the legal notice on this device.
 */
export const useAlcoholDisclaimerStore = create<DisclaimerStore>()(
  persist(
    (set, get) => ({
      alcoholAccepted: false,
      alcoholMatchIds: [],
      validatedId: 0,
      isValidated: false,
      isInvalid: false,

      resetValidated: () => set({ isValidated: false, validatedId: 0 }),

      validateProductItem: ({ itemId = 0, isInvalid = false, add }) =>
        set(({ alcoholAccepted, alcoholMatchIds }) => {
          const isMatched =
            !alcoholAccepted &&
            Boolean(itemId) &&
            alcoholMatchIds.some((id) => String(id) === String(itemId))
          return {
            isInvalid: isInvalid || isMatched,
            validatedId: itemId,
            isValidated: true,
            waitingAdd: alcoholAccepted ? undefined : add,
          }
        }),

      setAlcoholDisclaimerAccepted: (isAccepted) => {
        const { waitingAdd } = get()
        set({ alcoholAccepted: isAccepted, waitingAdd: undefined })
        if (isAccepted) waitingAdd?.()
      },

      resetAlcoholDisclaimerAccepted: () => set({ alcoholAccepted: false }),
      forgetWaitingAdd: () => set({ waitingAdd: undefined }),
      setAlcoholMatchIds: (ids = []) => set({ alcoholMatchIds: ids }),
      setIsInvalid: (isInvalid) => set({ isInvalid }),
    }),
    {
      name: 'disclaimer-storage',
      storage: createJSONStorage(() => persistStorage),
      partialize: ({
        alcoholAccepted,
        alcoholMatchIds,
        validatedId,
        isValidated,
        isInvalid,
      }): Disclaimer => ({
        alcoholAccepted,
        alcoholMatchIds,
        validatedId,
        isValidated,
        isInvalid,
      }),
    },
  ),
)

onCustomerChange(() => useAlcoholDisclaimerStore.getState().forgetWaitingAdd())

/**
 * Calls `add` at once. Before a restaurant's first alcohol, calls it only when the notice is
 * accepted.
 */
export function afterAlcoholNotice(sku: Sku, isEndUser: boolean, add: () => void) {
  const { alcoholAccepted, validateProductItem } = useAlcoholDisclaimerStore.getState()
  if (needsAlcoholNotice(sku, isEndUser) && !alcoholAccepted) {
    validateProductItem({ isInvalid: true, add })
  } else {
    add()
  }
}
