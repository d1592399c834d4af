import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { usePressLock } from '../../components/Shared/form/usePressLock'
import { Icon } from '../../components/Shared/pictures/Icon'
import { images } from '../../components/Shared/pictures/images'
import { BaseText } from '../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import type { PromotionRecord } from './promotions'

type ChipSize = 'small' | 'large'

interface PromotionChipProps {
  promotion?: PromotionRecord | null
  size?: ChipSize
  /**
   * Called with the promotion's guid when "See more" is pressed. Only the large chip has that text.
   */
  onPress?: (promotionGuid: string) => void
  style?: StyleProp<ViewStyle>
}

/** The title of the promotion that a product takes part in. */
export function PromotionChip({ promotion, size = 'small', onPress, style }: PromotionChipProps) {
  if (!promotion?.title || !promotion.guid) return null
  const isLarge = size === 'large'
  const { title, guid } = promotion
  return (
    <View style={[styles.chip, isLarge && styles.largeChip, styles.promotion, style]}>
      <Icon name="tag" size={isLarge ? 16 : 14} color={palette.trinidad} />
      <BaseText
        numberOfLines={isLarge ? 2 : 1}
        style={[styles.text, isLarge && styles.largeText, styles.promotionText]}
      >
        {title}
      </BaseText>
      {isLarge && <SeeMore onPress={() => onPress?.(guid)} />}
    </View>
  )
}

function SeeMore({ onPress }: { onPress: () => void }) {
  const strings = useStrings()
  const once = usePressLock()
  return (
    <Touchable hitSlop={12} onPress={() => once(onPress)} style={styles.seeMore}>
      <BaseText style={[styles.largeText, styles.promotionText, styles.bold]}>
        {strings.seeMore}
      </BaseText>
      <Icon name="chevron-right" size={16} color={palette.trinidad} />
    </Touchable>
  )
}

interface PlainChipProps {
  size?: ChipSize
  style?: StyleProp<ViewStyle>
}

/** Tells that the price depends on the delivered weight. */
export function SellByWeightChip({ size = 'small', style }: PlainChipProps) {
  const strings = useStrings()
  const isLarge = size === 'large'
  return (
    <View style={[styles.chip, isLarge && styles.largeChip, styles.byWeight, style]}>
      <Icon name="weight" size={isLarge ? 20 : 16} color={palette.forestGreen} />
      {isLarge ? (
        <BaseText numberOfLines={4} style={[styles.largeText, styles.byWeightText, styles.bold]}>
          {strings.sellByWeight}
          <BaseText style={[styles.detail, styles.byWeightText]}>
            {strings.sellByWeightDetail}
          </BaseText>
        </BaseText>
      ) : (
        <BaseText numberOfLines={1} style={[styles.text, styles.byWeightText]}>
          {strings.sellByWeight}
        </BaseText>
      )}
    </View>
  )
}

/** Tells that a product is delivered chilled. */
export function ColdChainChip({ size = 'small', style }: PlainChipProps) {
  const strings = useStrings()
  const isLarge = size === 'large'
  return (
    <View style={[styles.chip, isLarge && styles.largeChip, styles.coldChain, style]}>
      <Image
        source={images.icon.coldChainCar}
        resizeMode="contain"
        style={isLarge ? styles.icon20 : styles.icon14}
      />
      <BaseText
        numberOfLines={1}
        style={[styles.text, isLarge && styles.largeText, styles.coldChainText]}
      >
        {strings.temperatureControlled}
      </BaseText>
    </View>
  )
}

type TagIconProps = Omit<Parameters<typeof Icon>[0], 'name' | 'size'>

export function DeliveryTagIcon(props: TagIconProps) {
  return <Icon name="truck" size={14} {...props} />
}

export function WeightTagIcon(props: TagIconProps) {
  return <Icon name="shopping-bag" size={14} {...props} />
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: spacing[1],
    borderRadius: radii.sm,
    paddingHorizontal: spacing[1.5],
    paddingVertical: spacing[0.5],
  },
  largeChip: {
    alignSelf: 'stretch',
    gap: spacing[2],
    borderRadius: radii.md,
    paddingHorizontal: spacing[3],
    paddingVertical: spacing[2],
  },
  promotion: { backgroundColor: palette.peachCream },
  byWeight: { backgroundColor: palette.sugarCane },
  coldChain: { backgroundColor: palette.infoBackground },
  text: { flexShrink: 1, fontFamily: fonts.regular, fontSize: 10 },
  largeText: { flexShrink: 1, fontSize: 14 },
  detail: { fontFamily: fonts.regular, fontSize: 12 },
  bold: { fontFamily: fonts.bold },
  promotionText: { color: palette.trinidad },
  byWeightText: { color: palette.forestGreen },
  coldChainText: { color: palette.info },
  seeMore: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', paddingLeft: 16 },
  icon14: { width: 14, height: 14 },
  icon20: { width: 20, height: 20 },
})
