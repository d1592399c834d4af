import type { ComponentProps } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { SpareTopAppBar } from '../../../components/Shared/page/TopAppBar'
import { images } from '../../../components/Shared/pictures/images'
import type { ScreenNavigation } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { CoinAlertBar } from '../../promotions/coins/CoinAlertBar'
import { isInvited, useGetCoinInfo } from '../../promotions/coins/coins'

interface CartHeaderProps {
  navigation: ScreenNavigation & ComponentProps<typeof SpareTopAppBar>['navigation']
  title: string
}

/** The title with a button to earlier purchases, and the customer's name and credit. */
export function CartHeader({ navigation, title }: CartHeaderProps) {
  const { basket } = useStrings()
  const isCustomer = useAppSelector(({ auths }) => Boolean(auths.authModel.data.user_id))

  function openReorder() {
    FirebaseAnalytics.logActivityByAction('select_reorder')
    navigation.navigate('Reorder')
  }
  return (
    <View>
      <ScreenHeader
        centerComponent={{ text: title }}
        navigation={navigation}
        rightComponent={
          <Touchable accessibilityLabel={basket} onPress={openReorder} style={styles.reorder}>
            <Image source={images.icon.reorder} accessible={false} style={styles.icon} />
          </Touchable>
        }
      />
      {isCustomer && <CoinInvitation />}
      <SpareTopAppBar navigation={navigation} />
    </View>
  )
}

function CoinInvitation() {
  const { data, error, isLoading } = useGetCoinInfo({ language: useLanguage() })
  return data && !error && !isLoading && isInvited(data) ? <CoinAlertBar /> : null
}

const styles = StyleSheet.create({
  reorder: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
})
