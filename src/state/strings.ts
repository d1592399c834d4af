import { useSelector } from 'react-redux'
import { put, type Effect } from 'redux-saga/effects'

import { en, th, type Strings } from '../strings/texts'
import { LocalActionTypes } from './actionTypes'
import { initialState } from './initialState'
import { watch } from './operation'
import type { StoreState } from './store'

export type Language = 'th' | 'en'

/** Labels in the language choosers. */
export const LANGUAGE_THAI = 'ภาษาไทย'
export const LANGUAGE_ENG = 'English'

/** Any code but "th", in capitals or not, means English. */
export const languageOf = (langId: string): Language =>
  langId.toLowerCase() === 'th' ? 'th' : 'en'

/** Shows the app in another language. The choice itself is the setting `langId`. */
export function updateStrings(langId: string) {
  return { type: LocalActionTypes.UPDATE_STRINGS_REQUEST, langId }
}

export function* updateStringsSaga({
  langId,
}: ReturnType<typeof updateStrings>): Generator<Effect, void> {
  const strings = languageOf(langId) === 'th' ? th : en
  yield put({ type: LocalActionTypes.UPDATE_STRINGS_SUCCESS, strings })
}

export const watchUpdateStrings = watch(LocalActionTypes.UPDATE_STRINGS_REQUEST, updateStringsSaga)

export const stringSagas = [watchUpdateStrings]

interface StringsAction {
  type: typeof LocalActionTypes.UPDATE_STRINGS_SUCCESS
  strings?: Partial<Strings>
}

/** Texts that the new language lacks keep their old words. */
export function stringsReducer(
  state: Partial<Strings> = initialState.strings,
  action: StringsAction,
): Partial<Strings> {
  if (action.type !== LocalActionTypes.UPDATE_STRINGS_SUCCESS) return state
  return Object.assign({}, state, action.strings)
}

/** All texts in the language of the app. */
export const useStrings = (): Strings => useSelector(stringsOf)

/** All texts in the language of the app, for use outside of components. */
export const stringsOf = ({ strings }: StoreState): Strings => (isComplete(strings) ? strings : th)

/** False until the first language is loaded. Every later change replaces the whole table. */
const isComplete = (strings: Partial<Strings>): strings is Strings => 'code' in strings

/** The language of the app; Thai until a choice is known. */
export function useLanguage(): Language {
  return useSelector((state: StoreState) => languageOf(state.settings.langId ?? 'th'))
}
