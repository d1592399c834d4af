import { useState } from 'react'
import {
  Image,
  Pressable,
  StyleSheet,
  View,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { ShortList, type ShortListProps } from '../../../../components/Shared/lists/ShortList'
import { Shimmer } from '../../../../components/Shared/page/Shimmer'
import { images } from '../../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography, type TypographyVariant } from '../../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { buildImageUrlFromCloudinary } from '../../../../core/imageAddresses'
import { getData } from '../../../../core/serverValues'
import { CardMediaPlaceholder } from '../../../product/ProductPicture'

interface RadioListItemProps {
  label?: string
  imageUri?: string
  fontVariant?: TypographyVariant
  /** Puts the picture above the label. */
  isColumnMode?: boolean
  /** Makes the label look like a button. */
  isButtonMode?: boolean
  onItemPress?: () => void
  imageStyle?: StyleProp<ImageStyle>
  style?: StyleProp<ViewStyle>
}

/** A picture with a name. The whole item can be pressed. */
export function RadioListItem({
  label = '',
  imageUri = '',
  fontVariant = 'strong',
  isColumnMode = false,
  isButtonMode = false,
  onItemPress,
  imageStyle,
  style,
}: RadioListItemProps) {
  const [failedUri, setFailedUri] = useState<string>()
  const picture = [styles.picture, imageStyle]
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onItemPress}
      style={({ pressed }) => [
        styles.item,
        isColumnMode && styles.column,
        style,
        pressed && styles.dimmed,
      ]}
    >
      {imageUri === '' || failedUri === imageUri ? (
        <CardMediaPlaceholder mediaStyle={picture} />
      ) : (
        <RemoteImage uri={imageUri} onError={() => setFailedUri(imageUri)} style={picture} />
      )}
      {label !== '' && (
        <View style={[styles.label, isButtonMode && styles.button]}>
          <Typography
            variant={fontVariant}
            numberOfLines={2}
            align={isButtonMode ? 'left' : 'center'}
            style={styles.name}
          >
            {label}
          </Typography>
          {isButtonMode && (
            <Image source={images.icon.arrowRight} style={styles.arrow} accessible={false} />
          )}
        </View>
      )}
    </Pressable>
  )
}

interface RadioListProps<Item> extends Omit<
  ShortListProps<Item>,
  'items' | 'renderItem' | 'horizontal'
> {
  items?: readonly Item[]
  itemLabelKey?: string
  /** Path of the picture's address inside an item, such as "sizes.0.url". */
  itemImageSrcKey?: string
  onSelect?: (item: Item) => void
  /** Props for every item. */
  RadioListItemProps?: RadioListItemProps
  disableItemGutter?: boolean
  disableItemShadow?: boolean
  horizontalMode?: boolean
  isColumnMode?: boolean
  isButtonMode?: boolean
  imageStyle?: StyleProp<ImageStyle>
  /** The background colour of an item's picture. */
  imageGround?: (item: Item) => string
  itemContainerStyle?: StyleProp<ViewStyle>
}

/** Pictures with names in a row or a column. Pressing one calls `onSelect`. */
export function RadioList<Item extends { guid?: string }>({
  items = [],
  itemLabelKey = 'label',
  itemImageSrcKey = 'src',
  onSelect,
  RadioListItemProps,
  disableItemGutter = false,
  disableItemShadow = false,
  horizontalMode = false,
  isColumnMode = false,
  isButtonMode = false,
  imageStyle,
  imageGround,
  itemContainerStyle,
  ...list
}: RadioListProps<Item>) {
  if (items.length === 0) return <RadioSliderSkeleton style={list.style} />

  const { width } = StyleSheet.flatten([styles.picture, imageStyle])
  const size = typeof width === 'number' ? { width } : undefined
  const textAt = (item: Item, path: string) => String(getData(item, path) ?? '')
  return (
    <ShortList
      {...list}
      items={items}
      horizontal={horizontalMode}
      renderItem={(item) => (
        <RadioListItem
          label={textAt(item, itemLabelKey)}
          imageUri={buildImageUrlFromCloudinary(textAt(item, itemImageSrcKey), size)}
          onItemPress={() => onSelect?.(item)}
          isColumnMode={isColumnMode}
          isButtonMode={isButtonMode}
          imageStyle={[imageStyle, imageGround && { backgroundColor: imageGround(item) }]}
          {...RadioListItemProps}
          style={[
            !disableItemGutter && (horizontalMode ? styles.besideNext : styles.aboveNext),
            !disableItemShadow && styles.shadow,
            itemContainerStyle,
          ]}
        />
      )}
    />
  )
}

interface RadioSliderSkeletonProps {
  numberOfSkeleton?: number
  style?: StyleProp<ViewStyle>
}

export function RadioSliderSkeleton({ numberOfSkeleton = 4, style }: RadioSliderSkeletonProps) {
  return (
    <View style={[styles.skeleton, style]}>
      {Array.from({ length: numberOfSkeleton }, (_, index) => (
        <Shimmer key={index} style={styles.placeholder} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  column: { flexDirection: 'column' },
  dimmed: { opacity: 0.6 },
  picture: { width: 40, height: 40 },
  label: { flexShrink: 1 },
  name: { flexShrink: 1, color: palette.gray[800] },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[1],
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  arrow: { width: 20, height: 20 },
  besideNext: { marginRight: spacing[3] },
  aboveNext: { marginBottom: spacing[3] },
  shadow: shadows[3],
  skeleton: { flexDirection: 'row', gap: spacing[3], overflow: 'hidden' },
  placeholder: { width: 120, height: 40 },
})
