import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { palette } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { useLanguage, useStrings } from '../../state/strings'
import { PromoCodeInput } from './parts/PromoCodeInput'
import { PromoCodeList } from './parts/PromoCodeList'
import { useGetPromoCodeWallet } from './promoCodes'

/**
 * The customer chooses a promo code for the order here. The checkout then checks whether the code
 * is valid.
 */
export function PromoCode({ navigation }: ScreenProps<'PromoCode'>) {
  const strings = useStrings()
  const wallet = useGetPromoCodeWallet(true, { langId: useLanguage() })
  const [typedCode, setTypedCode] = useState('')

  /**
   * Returns to the checkout, which keeps all its choices. With an empty text it also keeps its
   * promo code.
   */
  const handOver = (promoCode: string) => navigation.navigate('ConfirmOrder', { promoCode })

  return (
    <ScreenContainer
      disableScrollView
      style={styles.page}
      headerComponent={<PromoCodeHeader title={strings.discountCode} onBack={() => handOver('')} />}
    >
      <PromoCodeInput
        onChangeText={setTypedCode}
        onSubmitEditing={handOver}
        onUsePromoCodePress={() => handOver(typedCode)}
      />
      {wallet.isLoading ? (
        <ContentLoading />
      ) : wallet.error && !wallet.data ? (
        <TryAgain onPress={() => void wallet.revalidate()} />
      ) : (
        <PromoCodeList
          promoList={wallet.data?.promoCodes}
          onPromoCodeButtonPress={({ code }) => handOver(code)}
        />
      )}
    </ScreenContainer>
  )
}

const PromoCodeHeader = ({ title, onBack }: { title: string; onBack: () => void }) => (
  <ScreenHeader centerComponent={{ text: title }} onLeftComponentPress={onBack} />
)

const styles = StyleSheet.create({
  page: { backgroundColor: palette.white },
})
