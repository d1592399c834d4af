import { StyleSheet, View } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { listOf } from '../../../../core/lists'
import { isTablet } from '../../../../platform/device'
import { get_authsGrading } from '../../../../state/auths'
import type { RedeemItem } from '../../../../state/grading'
import {
  privilegeCompleteDiscountModal,
  setConfirmDiscountModalContent,
  trigConfirmDiscountModal,
} from '../../../../state/privilege'
import { useAppDispatch, useAppSelector } from '../../../../state/store'
import { useStrings } from '../../../../state/strings'
import { isShowInfoContent, RedeemCard } from './RedeemCard'

/**
 * All rewards. A press opens the sheet for the number of units, if the customer has enough points.
 */
export function RedeemCatalogue() {
  const { alertPoint } = useStrings()
  const dispatch = useAppDispatch()
  const catalogue = useAppSelector(({ grading }) => grading.getMasterRedeemPointsModel?.data)
  const points = useAppSelector(get_authsGrading).current_point ?? 0

  function choose(item: RedeemItem) {
    const { redeem_item_id, redeem_type, redeem_name, redeem_remark, current_grading } = item
    const price = current_grading?.point_used ?? 0
    if (isShowInfoContent(redeem_type) && points < price) {
      dispatch(privilegeCompleteDiscountModal(true, false, alertPoint))
      return
    }
    dispatch(
      setConfirmDiscountModalContent({
        redeemId: redeem_item_id,
        redeemType: redeem_type ?? undefined,
        title: redeem_name ?? '',
        currentPoint: points,
        toUsePoint: price,
        remainingPoint: Math.trunc(points) - Math.trunc(price),
        redeemRemark: redeem_remark ?? '',
      }),
    )
    dispatch(trigConfirmDiscountModal(true))
  }

  return (
    <View style={styles.grid}>
      {listOf(catalogue && 'items' in catalogue ? catalogue.items : []).map((item, position) => (
        <View key={`discount-card-${position}`} style={isTablet() ? styles.quarter : styles.half}>
          <RedeemCard item={item} onPress={() => choose(item)} style={styles.card} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing[5], paddingVertical: spacing[4] },
  half: { width: '50%', paddingHorizontal: '4%' },
  quarter: { width: '25%', paddingHorizontal: '1.5%' },
  card: { flex: 1 },
})
