import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../../components/Shared/form/Button'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../../components/Shared/tokens'
import { during } from '../../../core/pressedCalls'
import { isFailure, refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { rememberCustomer } from '../../../core/signedInCustomer'
import { withinLimit } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { AddNewCardForm } from './AddNewCardForm'
import { CardGateway, CardTokenObjectType, useAddCustomerCard } from './cardGateway'
import { cardErrors, readExpiry, type CardValues } from './cardRules'
import { CardSymbolList } from './parts/CardSymbolList'
import { PaymentInformation } from './parts/PaymentInformation'

const emptyCard: CardValues = { cardNumber: '', expired: '', ccv: '', name: '' }

/** The form for a new card: the card gateway gets the card, and the bank then confirms it. */
export function PaymentAddNewCardScreen({ navigation }: ScreenProps<'AddCreditCard'>) {
  const strings = useStrings()
  const [card, setCard] = useState(emptyCard)
  const [isChecked, setIsChecked] = useState(false)
  const { isBusy, addCard } = useAddCard(navigation)
  const order = useFocusOrder(['cardNumber', 'expired', 'ccv', 'name'])
  const errors = isChecked ? cardErrors(card, new Date()) : {}

  function submit() {
    setIsChecked(true)
    if (isBusy) return
    const found = cardErrors(card, new Date())
    if (Object.keys(found).length > 0) return order.focusFirst(found)
    dismissKeyboard()
    void addCard(card)
  }

  return (
    <View style={styles.screen}>
      <ScreenContainer
        contentContainerStyle={styles.content}
        headerComponent={
          <ScreenHeader navigation={navigation} centerComponent={{ text: strings.addNewCard }} />
        }
        footerComponent={
          <View style={styles.footer}>
            <Button label={strings.continueToNextStep} isMain onPress={submit} />
          </View>
        }
      >
        <CardSymbolList />
        <AddNewCardForm
          values={card}
          errors={errors}
          order={order}
          onChange={(change) => setCard((values) => ({ ...values, ...change }))}
        />
        <PaymentInformation />
      </ScreenContainer>
      <LoadingOverlay visible={isBusy} text="" />
    </View>
  )
}

/** `addCard` sends the card once for each call. */
function useAddCard(navigation: ScreenProps<'AddCreditCard'>['navigation']) {
  const strings = useStrings()
  const { email = '', user_id } = useAppSelector(({ auths }) => auths.authModel.data)
  const authorisation = useAddCustomerCard()
  const [isTokenising, setIsTokenising] = useState(false)

  async function addCard({ cardNumber, expired, ccv, name }: CardValues) {
    const isStillHere = rememberCustomer()
    const { month, year } = readExpiry(expired)
    const record = {
      card: {
        name: name.trim(),
        number: cardNumber,
        expiration_month: month,
        expiration_year: year,
        security_code: ccv,
      },
    }
    const token = await during(setIsTokenising, () => withinLimit(CardGateway.createToken(record)))
    // The card gateway does not know who is signed in: never save this card for the next customer.
    if (!isStillHere()) return
    if (token?.object !== CardTokenObjectType.token || !token.id) {
      const reason = token?.object === CardTokenObjectType.error && refusalOf(token)
      return Alert.alert(reason || strings.error)
    }

    const reply = await authorisation.send({ cardToken: token.id, email, buyerId: String(user_id) })
    if (isFailure(reply)) {
      return console.warn(`useAddCustomerCard error id: ${user_id} ${reply.error.status ?? ''}`)
    }
    const { messages, webPaymentUrl } = reply
    if (messages === null || messages?.length === 0 || !webPaymentUrl) return
    if (!navigation.isFocused()) return
    navigation.navigate('PaymentSecure', { url: webPaymentUrl })
  }

  return { isBusy: isTokenising || authorisation.isFetching, addCard }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  content: {
    ...column,
    padding: spacing[4],
    gap: spacing[4],
  },
  footer: {
    ...column,
    padding: spacing[4],
  },
})
