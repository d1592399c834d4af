import type { ScreenProps } from '../../../core/routes'
import { PolicyPage } from '../parts/PolicyPage'

/** The terms of coupons. They can be read without signing in. */
export const CouponPolicy = ({ navigation }: ScreenProps<'CouponPolicy'>) => (
  <PolicyPage title="Policy" path="/coupon/policy" navigation={navigation} />
)
