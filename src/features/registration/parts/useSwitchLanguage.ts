import { updateSetting } from '../../../state/settings'
import { useAppDispatch } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import type { Language } from '../../../state/strings'

/** Changes the language of the app, now and for its next starts. */
export function useSwitchLanguage() {
  const dispatch = useAppDispatch()
  return (language: Language) => {
    dispatch(updateSetting('langId', language))
    dispatch(updateStrings(language))
  }
}
