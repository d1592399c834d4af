import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import type { KycCustomerStatus } from '../verification'
import { StatusBox } from './StatusBox'
import { verificationCard } from './verificationCard'

interface StatusViewProps {
  data?: KycCustomerStatus
  style?: StyleProp<ViewStyle>
}

export function VerifiedStatusView({ data = {}, style }: StatusViewProps) {
  const strings = useStrings()
  return (
    <View style={[verificationCard, style]}>
      <StatusBox picture={images.accountVerification.acceptIcon} text={strings.verifyStatus2} />
      <View>
        <View style={styles.row}>
          <Typography variant="h5" style={styles.name}>
            {data.restaurantName}
          </Typography>
          <Image
            source={images.accountVerification.verifyIcon}
            accessible={false}
            style={styles.mark}
          />
        </View>
        <Typography variant="body2" style={styles.cuisine}>
          {data.cuisine}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  name: { maxWidth: '90%', color: palette.gray[800] },
  mark: { width: 16, height: 16 },
  cuisine: { color: palette.gray[500] },
})
