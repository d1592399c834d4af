import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../../../components/Shared/pictures/Icon'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { listOf } from '../../../../core/lists'
import { useStrings } from '../../../../state/strings'
import { documentTitles, type DocumentsType, type KycCustomerStatus } from '../verification'
import { StatusBox } from './StatusBox'
import { verificationCard } from './verificationCard'

const icons = {
  STORE_FRONT_IMAGE: 'image',
  NATIONAL_ID_CARD: 'image',
  COMPANY_CERTIFICATE: 'file-text',
  VAT_REGISTRATION: 'file-text',
} as const

interface StatusViewProps {
  data?: KycCustomerStatus
  style?: StyleProp<ViewStyle>
}

/** The address and documents that the customer has sent, while they are under review. */
export function PendingStatusView({ data = {}, style }: StatusViewProps) {
  const strings = useStrings()
  const { restaurantShippingAddress, documents } = data
  return (
    <View style={[verificationCard, style]}>
      <StatusBox picture={images.accountVerification.pendingIcon} text={strings.verifyStatus3} />
      {Boolean(restaurantShippingAddress) && (
        <View style={styles.address}>
          <Typography variant="title3" style={styles.text}>
            {strings.titleAccountValidation1}
          </Typography>
          <Typography variant="body2" style={styles.side}>
            {restaurantShippingAddress}
          </Typography>
        </View>
      )}
      {listOf(documents).map(({ type }, index) => (
        <SentDocument key={`${index}-${type}`} type={type} />
      ))}
      <Image
        source={images.accountVerification.pendingImage}
        accessible={false}
        style={styles.picture}
      />
    </View>
  )
}

/**
 * One sent document. A type that this version of the app does not know has neither an icon nor a
 * name.
 */
function SentDocument({ type }: { type?: DocumentsType }) {
  const strings = useStrings()
  const isKnown = type !== undefined && type in documentTitles
  if (!isKnown) return <View style={styles.document} />
  return (
    <View style={styles.document}>
      <Icon name={icons[type]} size={20} color={palette.gray[500]} />
      <Typography variant="body2" style={[styles.text, styles.title]}>
        {strings[documentTitles[type]]}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  address: { gap: spacing[1] },
  side: { color: palette.gray[500] },
  document: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  text: { color: palette.gray[800] },
  title: { flex: 1 },
  picture: { width: 255, height: 200, alignSelf: 'center', resizeMode: 'contain' },
})
