import { create } from 'zustand'

import type { UnitResource } from './sku'

interface ConversionParams {
  /** The unit records of the current language; empty until a customer is signed in. */
  conversionParams: UnitResource[]
  setConversionParams: (units: UnitResource[]) => void
}

export const useConversionParamsStore = create<ConversionParams>((set) => ({
  conversionParams: [],
  setConversionParams: (conversionParams) => set({ conversionParams }),
}))
