import { Image, ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { formatCurrencyReplaceZero } from '../../../core/money'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'

/** The customer's name, grade, points and credit in one line. */
export function AccountSummaryBar({ style }: { style?: StyleProp<ViewStyle> }) {
  const { credit, baht } = useStrings()
  const { shop_name, grading, cn_balance } = useAppSelector(({ auths }) => auths.authModel.data)
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.bar, style]}
      contentContainerStyle={styles.content}
    >
      <Typography variant="h4" style={styles.text}>
        {shop_name}
      </Typography>
      <Typography variant="body2" style={styles.text}>
        {grading.grading_name}
      </Typography>
      <Image source={images.icon.coin} accessible={false} style={styles.icon} />
      <Typography variant="body2" style={styles.text}>
        {formatCurrencyReplaceZero(grading.current_point)}
      </Typography>
      <Typography variant="body2" style={styles.text}>
        |
      </Typography>
      <Image source={images.icon.credit} accessible={false} style={styles.icon} />
      <Typography variant="body2" style={styles.text}>
        {`${credit} ${formatCurrencyReplaceZero(cn_balance)} ${baht}`}
      </Typography>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, backgroundColor: palette.white },
  content: {
    alignItems: 'center',
    gap: spacing[2],
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[4],
  },
  text: { color: palette.gray[800] },
  icon: { width: 20, height: 20 },
})
