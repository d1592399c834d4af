import { StyleSheet, View } from 'react-native'

import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { ShippingAddressForm } from './ShippingAddressForm'

/** The older form for the delivery address. Only a link and the older basket open it. */
export function ShippingAddress({ navigation }: ScreenProps<'ShippingAddress'>) {
  const strings = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  return (
    <View style={styles.screen}>
      <ScreenHeader
        centerComponent={{ text: strings.shippingAddress }}
        onLeftComponentPress={() => navigation.navigate('Basket')}
      />
      <ShippingAddressForm userInfo={user} onSuccess={() => navigation.navigate('ConfirmOrder')} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
