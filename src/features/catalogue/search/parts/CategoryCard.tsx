import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { BaseText } from '../../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { validateSkuImage } from '../../../../core/imageAddresses'
import type { PreSearchCategory } from '../preSearch'

const PICTURE_WIDTH = 48

interface CategoryCardProps {
  category: PreSearchCategory
  onCategoryCardPress?: (category: PreSearchCategory) => void
}

export const CategoryCard = memo(function CategoryCard({
  category,
  onCategoryCardPress,
}: CategoryCardProps) {
  const { name, imageSquareSrc } = category
  return (
    <Touchable onPress={() => onCategoryCardPress?.(category)} style={styles.card}>
      <BaseText numberOfLines={2} style={styles.name}>
        {name}
      </BaseText>
      <View style={styles.circle} />
      {Boolean(imageSquareSrc) && (
        <RemoteImage
          uri={validateSkuImage(imageSquareSrc)}
          size={{ width: Math.ceil(PICTURE_WIDTH * 1.25) }}
          style={styles.picture}
        />
      )}
    </Touchable>
  )
})

const styles = StyleSheet.create({
  card: {
    width: 96,
    height: 96,
    padding: spacing[2],
    borderRadius: radii.lg,
    backgroundColor: palette.backgroundLightGray,
    overflow: 'hidden',
  },
  name: { fontFamily: fonts.bold, fontSize: 12, color: palette.gray[800] },
  circle: {
    position: 'absolute',
    right: -12,
    bottom: -12,
    width: 68,
    height: 68,
    borderRadius: radii.full,
    backgroundColor: palette.white,
  },
  picture: {
    position: 'absolute',
    right: spacing[1],
    bottom: spacing[1],
    width: PICTURE_WIDTH,
    height: PICTURE_WIDTH,
  },
})
