import { StyleSheet, useWindowDimensions } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import type { ProductCategory } from '../../../../state/masters'

interface WelcomeCategoryTileProps {
  item: ProductCategory
  categoryWidth: number
  handleListItem: (item: ProductCategory) => void
}

export function WelcomeCategoryTile({
  item,
  categoryWidth,
  handleListItem,
}: WelcomeCategoryTileProps) {
  const window = useWindowDimensions()
  const picture = { width: window.width / 5, height: window.height / 6 }
  return (
    <Touchable onPress={() => handleListItem(item)} style={[styles.tile, { width: categoryWidth }]}>
      <Typography variant="strong" numberOfLines={2} style={styles.name}>
        {item.product_category_name}
      </Typography>
      <RemoteImage uri={item.image_url} style={[styles.picture, picture]} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[4],
    marginBottom: spacing[2],
    paddingHorizontal: spacing[4],
    borderRadius: radii.lg,
    backgroundColor: palette.gray[100],
  },
  name: { flex: 1, fontSize: 20, color: palette.gray[800] },
  picture: { borderRadius: radii.lg },
})
