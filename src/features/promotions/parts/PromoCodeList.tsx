import { FlatList, StyleSheet, View } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import type { PromoCodeRecord } from '../promoCodes'
import { PromoCodeListItem } from './PromoCodeListItem'

interface PromoCodeListProps {
  promoList?: PromoCodeRecord[]
  onPromoCodeButtonPress: (promoCode: PromoCodeRecord) => void
}

/** The codes in the customer's wallet. */
export function PromoCodeList({ promoList = [], onPromoCodeButtonPress }: PromoCodeListProps) {
  const strings = useStrings()
  return (
    <FlatList
      testID="promo-code-list"
      data={promoList}
      keyExtractor={({ guid }) => guid}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        promoList.length > 0 ? (
          <View style={styles.header}>
            <Typography variant="h4" accessibilityRole="header" style={styles.title}>
              {strings.yourDiscountCode}
            </Typography>
          </View>
        ) : null
      }
      stickyHeaderIndices={promoList.length > 0 ? [0] : undefined}
      renderItem={({ item }) => (
        <View style={styles.box}>
          <PromoCodeListItem
            title={item.code}
            description={item.description}
            startDate={item.startDate}
            endDate={item.endDate}
            buttonLabel={strings.apply}
            isActive={item.status === 'ACTIVE'}
            onPromoCodeButtonPress={() => onPromoCodeButtonPress(item)}
          />
        </View>
      )}
      contentContainerStyle={styles.content}
      style={styles.list}
    />
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: {
    gap: spacing[2],
    ...column,
    paddingHorizontal: spacing[4],
    paddingBottom: spacing[6],
  },
  header: { paddingVertical: spacing[2], backgroundColor: palette.white },
  title: { color: palette.gray[800] },
  box: { borderWidth: 1, borderColor: palette.whiteLilac, borderRadius: radii.xl },
})
