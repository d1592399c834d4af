import { StyleSheet } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import { NavigationService } from '../../../core/NavigationService'
import { useStrings } from '../../../state/strings'

/** In place of coupons that a customer has not got yet. */
export function NoCoupons() {
  const { noCoupons, navigateToMarket } = useStrings()
  return (
    <EmptyContent label={noCoupons} picture={images.cart.empty} style={styles.empty}>
      <Button
        isMain
        label={navigateToMarket}
        onPress={() => NavigationService.navigate('Market')}
      />
    </EmptyContent>
  )
}

// A list gives it no more room than it takes.
const styles = StyleSheet.create({ empty: { minHeight: 440 } })
