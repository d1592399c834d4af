import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AlertDialog } from '../../../components/Shared/dialogs/AlertDialog'
import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { SuccessModal } from '../../../components/Shared/dialogs/SuccessModal'
import { Button } from '../../../components/Shared/form/Button'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { listOf } from '../../../core/lists'
import { formatCurrencyReplaceZero } from '../../../core/money'
import { refusalsOf } from '../../../core/requests'
import type { ScreenNavigation } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { ask } from '../../../state/operation'
import {
  addPromoCodeAction,
  getPromoBasketsAction,
  resetGetPromoBasketsAction,
  resetVerifyPromoCodeAction,
  verifyPromoCodeAction,
  type BasketPromoCode,
} from '../../../state/promotions'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import type { OlderLine } from '../../cart/older/olderCart'
import { calculateDiscount } from '../../cart/older/orderSummary'
import { PromoCodeInput } from '../parts/PromoCodeInput'

interface PromoCodeLegacyScreenProps {
  navigation: Pick<ScreenNavigation, 'goBack'>
  route: {
    params: {
      /** The order for which the customer chooses a promo code. */
      info?: {
        totalCartWithVat?: number
        timeslot_selected?: unknown
        timeslot_data?: unknown
        carts?: readonly OlderLine[]
        isGrand?: boolean
      }
    }
  }
}

/** The promo code page of the older checkout. */
export function PromoCodeLegacyScreen(props: PromoCodeLegacyScreenProps) {
  const isOpen = useAppSelector(({ nav }) => nav.routeName === 'PromoCode')
  return isOpen ? <PromoCodeForm {...props} /> : null
}

const READING_MS = 3000

function PromoCodeForm({ navigation, route }: PromoCodeLegacyScreenProps) {
  const { info = {} } = route.params
  const { totalCartWithVat: total, carts, isGrand } = info
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const baskets = useAppSelector(({ promotions }) => promotions.getPromoBasketsModel?.data)
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const [code, setCode] = useState('')
  const [refusal, setRefusal] = useState<{ title: string; text?: string }>()
  const [success, setSuccess] = useState<string>()

  useEffect(() => {
    dispatch(resetGetPromoBasketsAction())
    dispatch(getPromoBasketsAction({ total }))
  }, [dispatch, total])

  useEffect(() => {
    if (success) return timerAction(() => navigation.goBack(), READING_MS)
  }, [success, navigation])

  function applyBasketCode(promoCode: BasketPromoCode) {
    const data = { ...promoCode, source: 'Basket' }
    dispatch(addPromoCodeAction({ is_success: true, data, promo_code: promoCode.promo_code }))
    navigation.goBack()
  }

  async function applyTypedCode() {
    const { timeslot_selected, timeslot_data } = info
    const order = { total, timeslot_selected, timeslot_data }
    const reply = await ask(verifyPromoCodeAction({ ...order, promo_code: code }))
    dispatch(resetVerifyPromoCodeAction({}))
    if (!reply?.is_success) {
      const [title = strings.error, text = strings.alertPromoFail] = refusalsOf(reply)
      return setRefusal({ title, text })
    }
    if (!reply.data.canusepromocode) return
    const promoItem = {
      is_success: true,
      data: { ...reply.data.promoitem, source: 'master' },
      promo_code: code,
    }
    dispatch(addPromoCodeAction(promoItem))
    const discount = calculateDiscount({ promoItem, carts, isGrand })
    setSuccess(fillText(strings.alertPromoSuccess, { promo_price: discount.toFixed(2) }))
  }

  return (
    <View style={styles.screen}>
      <ScreenContainer
        headerComponent={
          <ScreenHeader
            centerComponent={{ text: strings.promoBasketTitle }}
            navigation={navigation}
          />
        }
        contentContainerStyle={styles.page}
      >
        <PromoCodeInput
          isDisable={code === ''}
          onChangeText={setCode}
          onSubmitEditing={() => code && void applyTypedCode()}
          onUsePromoCodePress={() => void applyTypedCode()}
        />
        <BasketCodes codes={listOf(baskets)} onApply={applyBasketCode} />
      </ScreenContainer>
      <LoadingOverlay visible={!isIdle} text="" />
      <AlertDialog
        visible={refusal !== undefined}
        title={refusal?.title}
        message={refusal?.text}
        buttonOKLabel={strings.ok}
        close={() => setRefusal(undefined)}
      />
      <SuccessModal showModel={success !== undefined} message={success} />
    </View>
  )
}

interface BasketCodesProps {
  codes: readonly BasketPromoCode[]
  onApply: (code: BasketPromoCode) => void
}

function BasketCodes({ codes, onApply }: BasketCodesProps) {
  const strings = useStrings()
  if (codes.length === 0) return null
  return (
    <>
      <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
        {strings.promoSelectHeader}
      </Typography>
      {codes.map((code) => (
        <View key={code.promo_code} style={[styles.row, styles.card]}>
          <View style={styles.field}>
            <Typography variant="strong" style={styles.title}>
              {code.promo_code}
            </Typography>
            <Typography variant="body1" style={styles.sideText}>
              {`${strings.minimumTotal} ${formatCurrencyReplaceZero(code.minimum_total)} ฿ `}
            </Typography>
            <Typography variant="body1" style={styles.sideText}>
              {`${strings.expired} ${code.end_date_thai ?? ''}`}
            </Typography>
          </View>
          <Button
            label={strings.apply}
            accessibilityLabel={`${strings.apply} ${code.promo_code}`}
            isDisable={!code.is_available}
            onPress={() => onApply(code)}
            style={styles.button}
          />
        </View>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.background },
  page: { gap: spacing[3], paddingBottom: spacing[4] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  card: {
    marginHorizontal: spacing[4],
    padding: spacing[3],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  field: { flex: 1 },
  button: { minWidth: 88, paddingHorizontal: spacing[4] },
  heading: { marginHorizontal: spacing[4], color: palette.gray[800] },
  title: { color: palette.gray[800] },
  sideText: { color: palette.gray[500] },
})
