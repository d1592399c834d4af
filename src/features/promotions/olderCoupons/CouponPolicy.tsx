import type { ScreenProps } from '../../../core/routes'
import { PolicyPage } from '../parts/PolicyPage'

/** The rules of coupons, open to everybody. */
export const CouponPolicy = ({ navigation }: ScreenProps<'CouponPolicy'>) => (
  <PolicyPage title="Policy" path="/coupon/policy" navigation={navigation} />
)
