import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { ConfirmModal } from '../../../components/Shared/dialogs/ConfirmModal'
import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { column } from '../../../components/Shared/page/column'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ContentView } from '../../../components/Shared/page/ContentView'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { useIsLowWindow } from '../../../components/Shared/page/useIsLowWindow'
import { palette, spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { hasDue } from '../duePayments'
import { isUnderReview } from '../paymentStore'
import { ReviewBeside } from '../ReviewBeside'
import type { OmiseCard } from './cardGateway'
import { AddNewCard } from './parts/AddNewCard'
import { PaymentCardList } from './parts/PaymentCardList'
import { PaymentCountDown } from './parts/PaymentCountDown'
import { Footer } from './parts/PaymentFooter'
import { PaymentStateModal } from './parts/PaymentStateModal'
import { useCardPayment } from './useCardPayment'

/** Pays everything that is due with a saved card. */
export function PaymentCreditCardScreen({ navigation }: ScreenProps<'PaymentCreditCard'>) {
  const strings = useStrings()
  const creditTerm = useAppSelector(({ auths }) => auths.authModel.data.credit_term ?? 0)
  const { payment, cancelledOrders, cards, isBusy, ...actions } = useCardPayment(navigation)
  const { due, card, stage, outcome, secondsToPay } = payment
  const isCountingDown = creditTerm <= 0 && secondsToPay > 0
  const isLow = useIsLowWindow()
  const footer = due && (
    <Footer
      invoiceList={listOf(due.payments?.items)}
      total={due.payments?.summary?.total}
      cnUse={due.cn_list?.cn_use}
      grandTotal={due.grand_total}
      disabledButton={!actions.canConfirm}
      notice={isUnderReview(due) ? strings.thankyouSupport : !hasDue(due) && strings.noPayment1}
      onPress={actions.confirm}
    />
  )

  return (
    <ScreenContainer
      contentContainerStyle={[column, !isLow && styles.aboveFooter]}
      style={styles.screen}
      headerComponent={
        <>
          <ScreenHeader
            centerComponent={{ text: strings.cardManagerScreenTitle }}
            onLeftComponentPress={actions.goBack}
          />
          {isCountingDown && (
            <PaymentCountDown
              key={due?.payments?.summary?.po_time_off}
              duration={secondsToPay}
              onCountDownFinished={actions.endTime}
            />
          )}
          <ReviewBeside due={due} />
        </>
      }
      footerComponent={
        <>
          {!isLow && footer}
          <PaymentStateModal
            status={stage === 'result' ? outcome.status : ''}
            errorMessage={outcome.errorMessage}
            cancelledOrders={cancelledOrders}
            onCloseModal={actions.close}
          />
          <LoadingOverlay visible={isBusy} text="" />
        </>
      }
    >
      <ContentView
        loading={!cards}
        loadingComponent={<ContentLoading />}
        contentStyle={styles.cards}
      >
        <CardsToChooseFrom
          cards={cards}
          chosen={card}
          onChoose={actions.chooseCard}
          onDelete={actions.deleteCard}
        />
        <AddNewCard onPress={actions.addCard} />
      </ContentView>
      {isLow && footer}
    </ScreenContainer>
  )
}

interface CardsToChooseFromProps {
  cards?: readonly OmiseCard[]
  chosen?: OmiseCard
  onChoose: (card: OmiseCard) => void
  onDelete: (card: OmiseCard) => void
}

/** The customer's saved cards, with a confirmation before a card is deleted. */
function CardsToChooseFrom({ cards, chosen, onChoose, onDelete }: CardsToChooseFromProps) {
  const strings = useStrings()
  const [cardToDelete, setCardToDelete] = useState<OmiseCard>()

  function deleteCard() {
    setCardToDelete(undefined)
    if (cardToDelete) onDelete(cardToDelete)
  }

  return (
    <>
      <PaymentCardList
        items={cards}
        selectedCardItem={chosen}
        onCardPress={onChoose}
        onDeletePress={setCardToDelete}
      />
      <ConfirmModal
        isVisible={cardToDelete !== undefined}
        title={strings.cardDeleteConfirmTitle}
        subject={cardToDelete?.providerData?.last_digits}
        description={strings.cardDeleteConfirmDescription}
        negativeButtonLabel={strings.cancel}
        positiveButtonLabel={strings.cardDeleteConfirmButton}
        negativeOnPress={() => setCardToDelete(undefined)}
        positiveOnPress={deleteCard}
      />
    </>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  // Room to scroll the last card out from under the chat button.
  aboveFooter: { paddingBottom: 200 },
  cards: { gap: spacing[3] },
})
