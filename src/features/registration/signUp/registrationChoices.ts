import { listIfAny } from '../../../core/lists'
import { useReading, type Reading } from '../../../core/requests'
import { external } from '../../../core/services'
import type { PickerItem } from '../../../core/signUpForm'
import {
  type Choice,
  getAverageBasketSizeAction,
  getNoOfBranchAction,
} from '../../../state/masters'
import { ask, type ServerReply } from '../../../state/operation'
import { useLanguage } from '../../../state/strings'

interface MasterData {
  primary_cuisines?: {
    id: string
    value: string
    /** The id of the kind of business that the cuisine belongs to. */
    parent_id: string
  }[]
}

export const GetMasterDataService = (language: string) =>
  external.get<MasterData>(
    'crm/customer/public/masterdata',
    { lang: language },
    { name: 'GetMasterDataService' },
  )

export const useGetMasterData = ({ language = 'th' }: { language?: string } = {}) =>
  useReading(['master-data', language], () => GetMasterDataService(language))

/** The entries of a list, or a way to load them again after a failure. */
export interface Choices {
  items?: PickerItem[]
  onTryAgain?: () => void
}

const choicesOf = ({ isLoading, revalidate }: Reading<object>, items?: PickerItem[]): Choices => ({
  items,
  onTryAgain: isLoading ? undefined : () => void revalidate(),
})

/** The cuisines. `cuisineId` is the kind of business that a cuisine belongs to. */
export function useCuisines(): Choices {
  const reading = useGetMasterData({ language: useLanguage() })
  const items = listIfAny(reading.data?.primary_cuisines)?.map(({ id, value, parent_id }) => ({
    label: value ?? '',
    value: id,
    cuisineId: parent_id,
  }))
  return choicesOf(reading, items)
}

const questions = { branches: getNoOfBranchAction, basketSizes: getAverageBasketSizeAction }

export function useChoices(list: keyof typeof questions, enabled: boolean): Choices {
  const reading = useReading<ServerReply<Choice[]>>(
    ['registration-choices', list, useLanguage()],
    async () => (await ask(questions[list]())) ?? { error: { message: 'No reply' } },
    { enabled },
  )
  const items = listIfAny(reading.data?.data)?.map(({ id, display }) => ({
    label: display ?? '',
    value: id,
  }))
  return choicesOf(reading, items)
}
