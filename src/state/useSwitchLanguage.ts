import { updateSetting } from './settings'
import { useAppDispatch } from './store'
import { updateStrings, type Language } from './strings'

/** Changes the language of the app, now and for its next starts. */
export function useSwitchLanguage() {
  const dispatch = useAppDispatch()
  return (language: Language) => {
    dispatch(updateSetting('langId', language))
    dispatch(updateStrings(language))
  }
}
