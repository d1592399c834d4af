import { StyleSheet, View } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import type { PromoCodeItem } from '../../../state/promotions'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { NoCoupons } from '../parts/NoCoupons'
import { OlderCouponTabs } from './OlderCouponTabs'
import { useOlderCoupons } from './useOlderCoupons'

type CouponProps = Pick<ScreenProps<'Coupon'>, 'navigation'>

/** The older list of the customer's coupons. It loads again at each visit. */
export function Coupon({ navigation }: CouponProps) {
  const isOpen = useAppSelector(({ nav }) => nav.routeName === 'Coupon')
  return isOpen ? <Coupons navigation={navigation} /> : null
}

function Coupons({ navigation }: CouponProps) {
  const { myCoupon, expired, dated_use } = useStrings()
  const { coupons, used, isUsedTab, setIsUsedTab, status, tryAgain } = useOlderCoupons()

  function rows() {
    if (isUsedTab) {
      return used.map((coupon, index) => (
        <CouponRow
          key={index}
          coupon={coupon}
          dateTitle={coupon.end_date_thai === '' ? '' : dated_use}
          date={coupon.created_date_thai}
        />
      ))
    }
    return coupons.map((coupon) => (
      <CouponRow key={coupon.id} coupon={coupon} dateTitle={expired} date={coupon.end_date_thai} />
    ))
  }

  function instead() {
    if (status === 'loading') return <ContentLoading />
    return status === 'failed' ? <TryAgain onPress={tryAgain} /> : <NoCoupons />
  }

  const shown = rows()
  return (
    <ScreenContainer
      style={styles.screen}
      headerComponent={
        <ScreenHeader centerComponent={{ text: myCoupon }} navigation={navigation} />
      }
    >
      <OlderCouponTabs isUsedTab={isUsedTab} onChange={setIsUsedTab} />
      {shown.length > 0 ? shown : instead()}
    </ScreenContainer>
  )
}

interface CouponRowProps {
  coupon: PromoCodeItem
  /** If this is empty, the row shows no date. */
  dateTitle: string
  date?: string
}

const CouponRow = ({ coupon, dateTitle, date }: CouponRowProps) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Typography variant="strong" style={styles.title}>
        {coupon.promo_title}
      </Typography>
      <Typography variant="body1" style={styles.sideText}>
        {coupon.promo_code}
      </Typography>
      <Typography variant="body1" style={styles.sideText}>
        {coupon.remark}
      </Typography>
    </View>
    {dateTitle !== '' && (
      <View>
        <Typography variant="body1" align="right" style={styles.sideText}>
          {dateTitle}
        </Typography>
        <Typography variant="body1" align="right" style={styles.sideText}>
          {date}
        </Typography>
      </View>
    )}
  </View>
)

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  row: {
    ...column,
    flexDirection: 'row',
    gap: spacing[3],
    padding: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  texts: { flex: 1 },
  title: { color: palette.gray[800] },
  sideText: { color: palette.gray[500] },
})
