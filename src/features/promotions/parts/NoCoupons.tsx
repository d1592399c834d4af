import { StyleSheet } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import { NavigationService } from '../../../core/NavigationService'
import { useStrings } from '../../../state/strings'

/** Shown to a customer without coupons. */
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

// A list gives its empty content no more height than it asks for.
const styles = StyleSheet.create({ empty: { minHeight: 440 } })
