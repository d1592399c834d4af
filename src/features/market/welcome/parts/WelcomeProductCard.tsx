import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import type { ProductItem } from '../../../../state/productItem'
import { useStrings } from '../../../../state/strings'
import { isReduced, ItemPrice, ItemTags, PartnerNotice } from '../../../product/OlderItem'

interface WelcomeProductCardProps {
  item: ProductItem
  showProductDetail: (itemId: ProductItem['item_id'], item: ProductItem) => void
}

/** A recommended product, in the format of the older requests. */
export function WelcomeProductCard({ item, showProductDetail }: WelcomeProductCardProps) {
  return (
    <Touchable onPress={() => showProductDetail(item.item_id, item)} style={styles.card}>
      <PartnerNotice item={item} />
      <RemoteImage uri={item.item_cover_image} style={styles.picture} />
      <Typography variant="title3" numberOfLines={2} style={styles.name}>
        {item.item_name}
      </Typography>
      <Typography variant="body1" numberOfLines={1} style={styles.side}>
        {item.pack_size}
      </Typography>
      <ItemTags item={item} wordsFrom={375} />
      {Boolean(item.isdealed) && <DealProgress item={item} />}

      <ItemPrice item={item} hasListPrice={isReduced(item)} />
    </Touchable>
  )
}

function DealProgress({ item }: Pick<WelcomeProductCardProps, 'item'>) {
  const strings = useStrings()
  const { moqmvpass, unit_name } = item
  const commit_volumn = item.commit_volumn ?? 0
  const current_volumn = item.current_volumn ?? 0
  const share = commit_volumn > 0 ? Math.min(1, current_volumn / commit_volumn) : 0
  return (
    <View>
      <View style={styles.dealRow}>
        <Typography variant="body1" numberOfLines={1} style={styles.dealLabel}>
          {commit_volumn === 0 ? strings.commitVolumnMonth : strings.commitVolumnPerMonth}
        </Typography>
        <Typography variant="body1">
          {commit_volumn === 0
            ? `${moqmvpass ?? ''} ${unit_name ?? ''}`
            : `${current_volumn}/${commit_volumn}`}
        </Typography>
      </View>
      {commit_volumn !== 0 && (
        <View style={styles.track}>
          <View style={[styles.progress, { width: `${share * 100}%` }]} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 200,
    minHeight: 396,
    margin: spacing[1],
    padding: spacing[2],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  picture: {
    width: '100%',
    height: 160,
    marginBottom: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  name: { minHeight: 44, color: palette.gray[800] },
  side: { color: palette.gray[500] },
  dealRow: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[1] },
  dealLabel: { flexShrink: 1 },
  track: {
    height: 8,
    borderRadius: radii.full,
    backgroundColor: palette.lightGray,
    overflow: 'hidden',
  },
  progress: { height: 8, borderRadius: radii.full, backgroundColor: palette.primary },
})
