import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Modal } from '../../../components/Shared/dialogs/Modal'
import { Button } from '../../../components/Shared/form/Button'
import { Input } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { column } from '../../../components/Shared/page/column'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import { usePressedCall } from '../../../core/pressedCalls'
import { refusalsOf } from '../../../core/requests'
import { isConnectionLost } from '../../../dialogs/modalStore'
import { readPushToken } from '../../../engagement/push/pushToken'
import { Alert } from '../../../platform/alert'
import { deviceOs } from '../../../platform/device'
import { dismissKeyboard } from '../../../platform/keyboard'
import { addToAccountList, checkHasAccountEmail, removeAccountList } from '../../../state/accounts'
import type { UserRecord } from '../../../state/auths'
import { ask } from '../../../state/operation'
import { addAccountAction, resetAccountAction } from '../../../state/restaurants'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'

interface AddAccountFormProps {
  isOpen: boolean
  onClose: () => void
  onAdded: (user: UserRecord) => void
}

const empty = { email: '', password: '' }

/**
 * Signs in to another account and saves it on this phone. The app stays signed in as the present
 * customer.
 */
export function AddAccountForm({ isOpen, onClose, onAdded }: AddAccountFormProps) {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const accounts = useAppSelector((state) => state.accountList)
  const [form, setForm] = useState(empty)
  const [errors, setErrors] = useState<Partial<typeof empty>>({})
  const [notice, setNotice] = useState<DropdownNotice>()
  const adding = usePressedCall(async (email: string, password: string) =>
    ask(addAccountAction({ email, password, fcm_token: await readPushToken() })),
  )
  const order = useFocusOrder(['email', 'password'], () => void authentication())

  const field = (name: keyof typeof empty) => ({
    ...order.textField(name),
    label: strings[name],
    error: errors[name],
    value: form[name],
    autoCapitalize: 'none' as const,
    onChangeText(text: string) {
      // Phones fill in both fields before the next render.
      setForm((latest) => ({ ...latest, [name]: text }))
      setErrors((latest) => ({ ...latest, [name]: undefined }))
    },
  })

  async function authentication() {
    dismissKeyboard()
    const email = form.email.trim()
    const found = {
      email: email ? undefined : strings.requiredFieldIsEmpty1,
      password: form.password ? undefined : strings.requiredFieldIsEmpty2,
    }
    setErrors(found)
    order.focusFirst(found)
    if (found.email || found.password) return

    if (checkHasAccountEmail(email, accounts)) {
      setNotice({
        type: 'warn',
        title: strings.switchtitleError,
        message: strings.switchaccountaddError2,
      })
      setForm(empty)
      return
    }
    const reply = await adding.send(email, form.password)
    // Clear the reply in the store: it contains a session, which belongs only in the saved
    // accounts.
    dispatch(resetAccountAction({}))
    if (reply?.is_success && reply.data?.user_id) {
      // The same customer may already be saved under an old e-mail address.
      dispatch(removeAccountList(reply))
      dispatch(addToAccountList(reply))
      setForm(empty)
      onAdded(reply.data)
    } else if (reply || deviceOs() === 'ios' || !isConnectionLost()) {
      // On iOS the notice of a lost connection appears only after this form has closed.
      Alert.alert('', refusalsOf(reply).join('\n') || strings.error)
    }
  }

  return (
    <Modal visible={isOpen} animationType="slide" onRequestClose={() => {}}>
      <ScreenHeader
        centerComponent={{ text: strings.addAccount }}
        leftComponent={<CloseMark onPress={onClose} style={styles.close} />}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={styles.form}
      >
        <Input
          {...field('email')}
          autoComplete="email"
          keyboardType="email-address"
          textContentType="username"
        />
        <Input
          {...field('password')}
          returnKeyType="go"
          secureTextEntry
          autoComplete="current-password"
          textContentType="password"
        />
        <Button
          isMain
          isDisable={adding.isFetching}
          label={strings.addAccount}
          onPress={() => void authentication()}
          style={styles.button}
        />
      </ScrollView>
      <DropdownAlert notice={notice} />
      <LoadingOverlay visible={adding.isFetching} text="" />
    </Modal>
  )
}

const styles = StyleSheet.create({
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  page: { flex: 1, backgroundColor: palette.white },
  form: {
    ...column,
    gap: spacing[3],
    padding: spacing[4],
  },
  button: { marginTop: spacing[4] },
})
