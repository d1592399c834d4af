import { ScrollView, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { SCB_ACCOUNT_NUMBER } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import { isFailure } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { Alert } from '../../../platform/alert'
import { useStrings } from '../../../state/strings'
import type { Strings } from '../../../strings/texts'
import { hasDue, useDuePayments } from '../duePayments'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import {
  hasMethod,
  PaymentGateWayProvider,
  useGetPaymentGateWayConfig,
  useGetRemoteConfig,
  type PaymentMethodSection,
} from './paymentMethods'
import { PaymentMethodTile } from './PaymentMethodTile'

/** In baht. The card gateway accepts no smaller amount. */
const LEAST_CARD_PAYMENT = 20

/** The older list of ways to pay, as the back end offers them. */
export function PaymentMethod({ navigation }: Pick<ScreenProps<'PaymentMethod'>, 'navigation'>) {
  const strings = useStrings()
  const methods = useGetRemoteConfig()
  const gateway = useGetPaymentGateWayConfig()
  const payments = useDuePayments()
  const sections = methods.data?.payment?.method

  async function payByCard() {
    if (gateway.isAsking) return
    const reply = await gateway.send()
    if (isFailure(reply)) return Alert.alert(strings.error)
    if (reply.providerName === PaymentGateWayProvider.OMISE) {
      NavigationService.navigate('PaymentCreditCard')
    } else if (reply.providerName === PaymentGateWayProvider.e2C2P) {
      const { due } = payments
      const isTooLittle = hasDue(due) && Number(due?.grand_total) < LEAST_CARD_PAYMENT
      if (isTooLittle) Alert.alert(strings.minimunOrderCredit)
      else NavigationService.navigate('PaymentNow')
    }
  }

  const hasFailed = !methods.isLoading && !hasMethod(sections)
  return (
    <OlderPaymentFrame
      navigation={navigation}
      title={strings.paymentMethod}
      isBusy={methods.isLoading || gateway.isAsking || payments.isLoading}
    >
      {hasFailed ? (
        <TryAgain onPress={() => void methods.revalidate()} />
      ) : (
        <ScrollView contentContainerStyle={styles.list}>
          {hasMethod(sections) &&
            sections.map((section, index) => (
              <Section key={index} section={section} onPayByCard={() => void payByCard()} />
            ))}
        </ScrollView>
      )}
    </OlderPaymentFrame>
  )
}

interface SectionProps {
  section: PaymentMethodSection
  onPayByCard: () => void
}

function Section({ section: { type, isavailable, data }, onPayByCard }: SectionProps) {
  const strings = useStrings()
  const titles: Partial<Record<string, string>> = {
    'credit-card': strings.creditCard,
    'bank-transfer': strings.bank,
  }
  const title = isavailable ? titles[type ?? ''] : undefined
  const tiles = tilesOf(strings, onPayByCard)

  return (
    <View>
      {title && (
        <Typography variant="strong" style={styles.title}>
          {title}
        </Typography>
      )}
      {Array.isArray(data) &&
        data.map((method) => {
          const tile = method?.isavailable ? tiles[method.type ?? ''] : undefined
          if (!tile) return null
          const { name, open, ...look } = tile
          return (
            <PaymentMethodTile
              key={method.type}
              {...look}
              onClickItem={() => {
                open?.()
                MoEngageEventTracker.selectPaymentMethod(name)
              }}
            />
          )
        })}
    </View>
  )
}

interface Tile {
  /** The name in analytics. */
  name: string
  /** Missing for a tile that shows all its information itself and opens nothing. */
  open?: () => void
  title: string
  subTitle: string
  backgroundColor: string
  labelColor?: string
  image?: ImageSourcePropType
  smallLogo?: boolean
}

const tilesOf = (strings: Strings, onPayByCard: () => void): Partial<Record<string, Tile>> => ({
  creditCard: {
    name: 'CREDIT_CARD',
    open: onPayByCard,
    title: strings.creditCard,
    subTitle: strings.feeZero,
    image: images.payment.logo.creditCard,
    backgroundColor: '#272727',
  },
  KPlus: {
    name: 'KPLUS',
    open: () => NavigationService.navigate('PayPlus'),
    title: strings.payPlus,
    subTitle: strings.payplusNoti,
    image: images.payment.logo.kPlus,
    smallLogo: true,
    backgroundColor: '#00A950',
  },
  QRCode: {
    name: 'THAIQR',
    open: () => NavigationService.navigate('PaymentQrCode'),
    title: 'Thai QR Code',
    subTitle: strings.thaiQrCodeSubTitle,
    image: images.payment.logo.qrCode,
    smallLogo: true,
    backgroundColor: '#133E67',
  },
  bankTransfer: {
    name: 'BANK_TRANSFER',
    title: 'โอนชำระ',
    subTitle: transferText,
    labelColor: palette.gray[800],
    backgroundColor: '#FFE0B2',
  },
})

/** In Thai for every language, because the bank uses the Thai names. */
const transferText = [
  'ชื่อบัญชี บริษัท เซเบิลวูด เทรดดิ้ง จำกัด ธนาคารไทยพาณิชย์',
  `เลขที่บัญชี ${SCB_ACCOUNT_NUMBER}`,
  'ธนาคารไทยพาณิชย์',
  '',
  'หากชำระผ่านช่องทางนี้ กรุณาส่งหลักฐานการโอน ผ่านช่องทางแชท เพื่อยืนยันยอดชำระ',
].join('\n')

const styles = StyleSheet.create({
  list: { ...column, padding: spacing[4] },
  title: { fontSize: 20 },
})
