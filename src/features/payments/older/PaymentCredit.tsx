import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import { CheckBox } from '../../../components/Shared/form/CheckBox'
import { column } from '../../../components/Shared/page/column'
import { useIsLowWindow } from '../../../components/Shared/page/useIsLowWindow'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import { logError } from '../../../core/log'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import {
  getCreditCardsStorage,
  setCreditCardsStorage,
  type RememberedCard,
} from '../../../core/session'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { useDuePayments } from '../duePayments'
import { CardEntryField, emptyCard, type CardFormRecord } from './CardEntryField'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { PaymentFooterButton } from './paymentPieces'

/**
 * The older card form. It leads to the gateway's page, where the customer types the card again. The
 * card remembered on this device only fills in this form.
 */
export function PaymentCredit({ navigation }: ScreenProps<'PaymentCredit'>) {
  const strings = useStrings()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id) ?? 0
  const remembered = useRememberedCard(userId)
  const [typed, setTyped] = useState<CardFormRecord>()
  const [isRemembered, setIsRemembered] = useState(true)
  const [notice, setNotice] = useState<DropdownNotice>()
  const [isSaving, setIsSaving] = useState(false)
  const isLow = useIsLowWindow()
  useDuePayments()

  const { name = '', expiry = '', number } = remembered?.values ?? {}
  const card = typed ?? { valid: false, values: { ...emptyCard.values, name, expiry } }

  function save() {
    dismissKeyboard()
    setIsSaving(true)
    setCreditCardsStorage(
      userId,
      isRemembered ? [{ is_remember: true, values: card.values }] : undefined,
    )
    const message = remembered ? strings.creditCard_Edit_Success : strings.creditCard_Create_Success
    if (isRemembered) setNotice({ type: 'success', title: strings.success, message })
    else goOn()
  }

  function goOn() {
    setIsSaving(false)
    if (navigation.isFocused()) NavigationService.navigate('PaymentNow')
  }

  const next = (
    <PaymentFooterButton
      text={strings.continue}
      disabled={!card.valid || isSaving}
      onPress={save}
    />
  )
  return (
    <OlderPaymentFrame navigation={navigation} title={strings.editCard}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {number && <Typography variant="h6">{number}</Typography>}
        <CardEntryField card={card} onUpdateCard={setTyped} />
        <CheckBox
          square
          checked={isRemembered}
          onChange={setIsRemembered}
          label={strings.rememberCard}
          labelStyle={styles.remember}
          checkedColor={palette.primary}
          style={styles.box}
        />
        {isLow && next}
      </ScrollView>
      {!isLow && next}
      <DropdownAlert notice={notice} onClose={goOn} />
    </OlderPaymentFrame>
  )
}

function useRememberedCard(userId: number) {
  const [found, setFound] = useState<{ userId: number; card?: RememberedCard }>()
  useEffect(() => {
    getCreditCardsStorage(userId).then(
      ([card]) => setFound({ userId, card }),
      (error) => logError('getCreditCardsStorage', error),
    )
  }, [userId])
  return found?.userId === userId ? found.card : undefined
}

const styles = StyleSheet.create({
  content: {
    ...column,
    gap: spacing[4],
    padding: spacing[4],
  },
  box: { alignSelf: 'center' },
  remember: { fontFamily: fonts.bold, marginLeft: spacing[2] },
})
