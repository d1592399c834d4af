import { Image, StyleSheet, View } from 'react-native'

import { BottomSheetWrapper } from '../../../../components/Shared/dialogs/BottomSheetWrapper'
import { Button } from '../../../../components/Shared/form/Button'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../../components/Shared/pictures/Icon'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { numberWithCommaFormat } from '../../../../core/money'
import { converPointToPromoAction, RedeemType } from '../../../../state/grading'
import {
  get_privilegeConfirmDiscountModal,
  minusUseingPromo,
  plusUseingPromo,
  resetConformDiscountModalContent,
  trigConfirmDiscountModal,
} from '../../../../state/privilege'
import { store, useAppDispatch, useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'

/** Asks how many units of a reward the customer wants. */
export function ConfirmDiscountSheet() {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const modal = useAppSelector(get_privilegeConfirmDiscountModal)
  const { redeemType, title, redeemRemark, currentPoint, toUsePoint, remainingPoint } = modal
  const { usedPoint = 0, isSubmitting } = modal
  const isCredit = redeemType === RedeemType.CREDIT
  const isTooExpensive = remainingPoint < 0 || currentPoint < toUsePoint

  function close() {
    dispatch(trigConfirmDiscountModal(false))
    dispatch(resetConformDiscountModalContent())
  }

  function redeem() {
    // Read the latest state: a second press may come before the sheet has closed.
    const { isVisible, redeemId, usePromoCount } = get_privilegeConfirmDiscountModal(
      store.getState(),
    )
    if (!isVisible) return
    dispatch(converPointToPromoAction({ redeem_item_id: redeemId, redeem_qty: usePromoCount }))
  }

  return (
    <BottomSheetWrapper
      open={modal.isVisible}
      snapPoints={[0, 360]}
      disableHeader
      onClose={close}
      renderBottomAction={() => (
        <View>
          {!isCredit && (
            <>
              <PointRow
                label={strings.confirmDiscountModal_scoreInfo_usedPoint}
                points={-usedPoint}
                color={palette.gray[500]}
              />
              <PointRow
                label={strings.confirmDiscountModal_scoreInfo_remainPoint}
                points={remainingPoint}
                color={palette.black}
              />
            </>
          )}
          <View style={styles.actions}>
            <UseCounter modal={modal} />
            <Button
              isMain
              label={strings.ok}
              isDisable={!isCredit && (isTooExpensive || isSubmitting)}
              onPress={redeem}
              style={styles.ok}
            />
          </View>
        </View>
      )}
    >
      <Typography accessibilityRole="header" align="center" variant="h2" style={styles.title}>
        {title}
      </Typography>
      <Typography variant="body2" style={styles.remark}>
        {redeemRemark}
      </Typography>
    </BottomSheetWrapper>
  )
}

interface PointRowProps {
  label: string
  points: number
  color: string
}

const PointRow = ({ label, points, color }: PointRowProps) => (
  <View style={styles.row}>
    <Typography variant="body2" style={[styles.label, { color }]}>
      {label}
    </Typography>
    <Typography variant="h4" style={{ color }}>
      {numberWithCommaFormat(Math.trunc(points))}
    </Typography>
    <Image source={images.general.coin} accessible={false} style={styles.coin} />
  </View>
)

/** The number of units. Credit can only be redeemed as one unit. */
function UseCounter({ modal }: { modal: ReturnType<typeof get_privilegeConfirmDiscountModal> }) {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const { redeemType, usePromoCount, usedPoint = 0, toUsePoint, remainingPoint } = modal
  const count = (
    <Typography variant="h5" align="center" style={styles.count}>
      {usePromoCount}
    </Typography>
  )
  if (redeemType === RedeemType.CREDIT) return count
  return (
    <View style={styles.counter}>
      <CounterButton
        icon="minus-circle"
        label={strings.decreaseQuantity}
        isDisabled={usedPoint <= toUsePoint}
        onPress={() => dispatch(minusUseingPromo())}
      />
      {count}
      <CounterButton
        icon="plus-circle"
        label={strings.increaseQuantity}
        isDisabled={usedPoint >= remainingPoint}
        onPress={() => dispatch(plusUseingPromo())}
      />
    </View>
  )
}

interface CounterButtonProps {
  icon: IconName
  label: string
  isDisabled: boolean
  onPress: () => void
}

const CounterButton = ({ icon, label, isDisabled, onPress }: CounterButtonProps) => (
  <Touchable
    accessibilityLabel={label}
    accessibilityState={{ disabled: isDisabled }}
    disabled={isDisabled}
    onPress={onPress}
    style={styles.counterButton}
  >
    <Icon name={icon} color={isDisabled ? palette.gray[300] : palette.primary} />
  </Touchable>
)

/** Tells the customer where to find the discount. */
export function ConfirmDiscountRemark() {
  const { confirmDiscountModal_scoreInfo_remark } = useStrings()
  return (
    <View style={styles.note}>
      <Typography variant="body1">{confirmDiscountModal_scoreInfo_remark}</Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { fontSize: 20, color: palette.gray[800] },
  remark: { marginTop: spacing[2], color: palette.gray[500] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], paddingVertical: spacing[1] },
  label: { flex: 1 },
  coin: { width: 12, height: 12 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: spacing[4], marginTop: spacing[2] },
  counter: { flexDirection: 'row', alignItems: 'center' },
  count: { minWidth: 32, color: palette.gray[800] },
  counterButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  ok: { flex: 1 },
  note: {
    minHeight: 50,
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
    backgroundColor: palette.gray[100],
  },
})
