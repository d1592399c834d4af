import { Image, StyleSheet, View } from 'react-native'

import { formatCurrencyReplaceZero } from '../../../core/money'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { images } from '../pictures/images'
import { Typography } from '../text/Typography'
import { fonts, palette, spacing } from '../tokens'

/** The name of the customer's shop and its credit balance. */
export function UserCreditBlock() {
  const { creditText } = useStrings()
  const { shop_name, cn_balance } = useAppSelector((state) => state.auths.authModel.data)
  return (
    <View style={styles.block}>
      <Typography numberOfLines={1} style={styles.name}>
        {shop_name}
      </Typography>
      <View style={styles.credit}>
        <Image source={images.icon.credit} style={styles.coin} accessible={false} />
        <Typography variant="strong" color="contrast" numberOfLines={1} style={styles.balance}>
          {creditText} {formatCurrencyReplaceZero(cn_balance)}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { flex: 1 },
  name: { fontFamily: fonts.bold, fontSize: 16, color: palette.white },
  credit: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  coin: { width: 24, height: 24 },
  balance: { flexShrink: 1 },
})
