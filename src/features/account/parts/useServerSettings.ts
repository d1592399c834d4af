import { useRef, useState } from 'react'

import { isSameId } from '../../../core/serverValues'
import { startPatience } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import type { UserRecord } from '../../../state/auths'
import { ask } from '../../../state/operation'
import { signedInId, store, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { updateSettingAction, userAuthAction, type UserSettingsPayload } from '../../../state/users'

/** The settings that apply to all devices of the customer. */
interface ServerSettings {
  notifications: boolean
  emails: boolean
  documentLanguage: UserSettingsPayload['pdf_lang']
}

type Change = Partial<ServerSettings>

const settingsOf = ({ settings, is_disable_email, pdf_lang }: UserRecord): ServerSettings => ({
  notifications: !settings?.length || String(settings[0]?.value) === '1',
  emails: !['1', 'true'].includes(String(is_disable_email)),
  documentLanguage: (pdf_lang || 'th') as UserSettingsPayload['pdf_lang'],
})

const payloadOf = (values: ServerSettings): UserSettingsPayload => ({
  settings: [{ key: 'notification', value: values.notifications ? '1' : '2' }],
  is_disable_email: !values.emails,
  pdf_lang: values.documentLanguage,
})

/** Whether the server has saved a change. It may have done so although its reply was lost. */
async function isInRecord(change: Change) {
  const record = (await ask(userAuthAction()))?.data
  if (!record) return false
  const known = settingsOf(record)
  return (Object.keys(change) as (keyof Change)[]).every((name) => known[name] === change[name])
}

/**
 * Shows a change at once. Changes are saved one after the other, since each save sends all
 * settings. A setting that was not changed here follows the customer's record, which other devices
 * also change.
 */
export function useServerSettings() {
  const strings = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const [unsaved, setUnsaved] = useState<Change[]>([])
  const [saved, setSaved] = useState<Change>({})
  const lastSaved = useRef<Change>({})
  const saves = useRef(Promise.resolve())

  const isStillHere = () => isSameId(signedInId(), user.user_id)

  async function save(change: Change) {
    if (!isStillHere()) return
    const { data } = store.getState().auths.authModel
    const values = { ...settingsOf(data), ...lastSaved.current, ...change }
    const inTime = startPatience()
    const reply = await ask(updateSettingAction(payloadOf(values)))
    if (reply?.is_success || (isStillHere() && (await inTime(isInRecord(change))))) {
      lastSaved.current = { ...lastSaved.current, ...change }
      setSaved(lastSaved.current)
    } else if (isStillHere()) {
      Alert.alert('', strings.error)
    }
    setUnsaved((changes) => changes.filter((each) => each !== change))
  }

  return {
    values: Object.assign(settingsOf(user), saved, ...unsaved) as ServerSettings,
    change(change: Change) {
      setUnsaved((changes) => [...changes, change])
      saves.current = saves.current.then(() => save(change))
    },
    /** Resolves when all saves have ended. */
    whenSaved: () => saves.current,
  }
}
