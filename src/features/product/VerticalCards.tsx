import type { ReactNode } from 'react'
import {
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native'

import { Icon } from '../../components/Shared/pictures/Icon'
import { BaseText } from '../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { PriceLabel, type PriceLabelProps } from './PriceLabel'
import { CardMedia, type CardMediaProps } from './ProductPicture'

interface CardContentProps {
  title?: string
  subtitle?: string
  renderContent?: () => ReactNode
}

type CardPicture = Pick<
  CardMediaProps,
  | 'mediaSrc'
  | 'mediaStyle'
  | 'tray'
  | 'brandLogo'
  | 'promotionData'
  | 'isOutOfStock'
  | 'renderMedia'
>

interface CardProps extends ViewProps, CardContentProps, CardPicture {
  renderAction?: () => ReactNode
}

interface TouchableCardProps extends CardProps {
  onCardPress?: (event: GestureResponderEvent) => void
  isDisabled?: boolean
  horizontalMode?: boolean
}

export function CardContent({ title, subtitle, renderContent }: CardContentProps) {
  if (renderContent) return renderContent()
  return (
    <>
      <BaseText numberOfLines={2} style={styles.title}>
        {title}
      </BaseText>
      <BaseText numberOfLines={2} style={styles.subtitle}>
        {subtitle}
      </BaseText>
    </>
  )
}

interface CardContentWithLabelProps {
  title?: string
  subtitle?: string
  /** Set for customers who are shown no prices. */
  hidePriceLabel?: boolean
  PriceLabelProps?: PriceLabelProps
  children?: ReactNode
}

export function CardContentWithLabel({
  title,
  subtitle,
  hidePriceLabel = false,
  PriceLabelProps,
  children,
}: CardContentWithLabelProps) {
  return (
    <>
      {Boolean(title) && (
        <BaseText numberOfLines={2} style={[styles.title, styles.smallTitle]}>
          {title}
        </BaseText>
      )}
      {Boolean(subtitle) && <BaseText style={styles.subtitle}>{subtitle}</BaseText>}
      {!hidePriceLabel && (
        <PriceLabel size="small" inVatLabelStyle={styles.vatLabel} {...PriceLabelProps} />
      )}
      {children}
    </>
  )
}

export function CardAction({ renderAction }: { renderAction?: () => ReactNode }) {
  return renderAction?.() ?? null
}

/** How many lines a title may take. */
export const productCardSectionTypes = { MINI: 1, NORMAL: 2, HUGE: 3 } as const

interface ProductCardTitleProps {
  title?: string
  subtitle?: string
  numberOfLinesTitle?: number
  numberOfLinesSubTitle?: number
  style?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  subtitleStyle?: StyleProp<TextStyle>
}

export function ProductCardTitle({
  title,
  subtitle,
  numberOfLinesTitle = productCardSectionTypes.NORMAL,
  numberOfLinesSubTitle = productCardSectionTypes.NORMAL,
  style,
  titleStyle,
  subtitleStyle,
}: ProductCardTitleProps) {
  const isHuge = numberOfLinesTitle === productCardSectionTypes.HUGE
  return (
    <View style={style}>
      <BaseText
        numberOfLines={numberOfLinesTitle}
        style={[styles.title, isHuge && styles.hugeTitle, titleStyle]}
      >
        {title}
      </BaseText>
      <BaseText numberOfLines={numberOfLinesSubTitle} style={[styles.subtitle, subtitleStyle]}>
        {subtitle}
      </BaseText>
    </View>
  )
}

/** The green disc with a tick of the substitute badge. */
export function SubstituteCheckIcon({ size = 16 }: { size?: number }) {
  return (
    <View style={[styles.check, { width: size, height: size, borderRadius: size / 2 }]}>
      <Icon name="check" size={size * 0.7} color={palette.deepBlack} />
    </View>
  )
}

interface SubstituteProductBadgeProps {
  size?: 'md' | 'lg'
  isDisplayIcon?: boolean
  style?: StyleProp<ViewStyle>
}

export function SubstituteProductBadge({
  size = 'md',
  isDisplayIcon = false,
  style,
}: SubstituteProductBadgeProps) {
  const strings = useStrings()
  const isLarge = size === 'lg'
  return (
    <View style={[styles.substituteBadge, style]}>
      {isDisplayIcon && <SubstituteCheckIcon size={isLarge ? 20 : 16} />}
      <BaseText style={[styles.substituteText, isLarge && styles.largeSubstituteText]}>
        {strings.substitute.modal.cardBadge}
      </BaseText>
    </View>
  )
}

/**
 * Splits the properties of a card into those of its picture and those of the view around the card.
 */
function pictureApart({
  mediaSrc,
  mediaStyle,
  tray,
  brandLogo,
  promotionData,
  isOutOfStock,
  renderMedia,
  ...view
}: CardPicture & ViewProps) {
  const media = { mediaSrc, mediaStyle, tray, brandLogo, promotionData, isOutOfStock, renderMedia }
  return { media, view }
}

/** The height of the picture plus 2 points above and below. */
function trayHeight(mediaStyle: CardProps['mediaStyle']) {
  const { height } = StyleSheet.flatten(mediaStyle) ?? {}
  return typeof height === 'number' ? height + 4 : undefined
}

interface TouchableVerticalCardProps extends TouchableCardProps {
  isSubstituteSku?: boolean
  isHideSubstituteBadge?: boolean
}

/**
 * A product tile. The picture and its texts are one button; the action, such as an add button, is
 * below them.
 */
export function TouchableVerticalCard({
  style,
  onCardPress,
  isDisabled = false,
  horizontalMode = false,
  isSubstituteSku = false,
  isHideSubstituteBadge = false,
  title,
  subtitle,
  renderContent,
  renderAction,
  ...others
}: TouchableVerticalCardProps) {
  const { media, view } = pictureApart(others)
  return (
    <View {...view} style={[horizontalMode && styles.row, style]}>
      <CardPressable
        onCardPress={onCardPress}
        isDisabled={isDisabled}
        style={[styles.pressable, horizontalMode && styles.row]}
      >
        <CardMedia
          {...media}
          fromPage="TouchableVerticalCard"
          style={media.tray ? [styles.tray, { height: trayHeight(media.mediaStyle) }] : undefined}
        />
        <CardContent title={title} subtitle={subtitle} renderContent={renderContent} />
      </CardPressable>
      {Boolean(isSubstituteSku) && !isHideSubstituteBadge && (
        <SubstituteProductBadge size="lg" isDisplayIcon style={styles.substitutePlace} />
      )}
      <CardAction renderAction={renderAction} />
    </View>
  )
}

/** The tile of premium brands. The action is drawn on the picture, but is a separate button. */
export function TouchableVerticalPremiumCard({
  style,
  onCardPress,
  isDisabled = false,
  horizontalMode = false,
  title,
  subtitle,
  renderContent,
  renderAction,
  ...others
}: TouchableCardProps) {
  const { media, view } = pictureApart(others)
  return (
    <View {...view} style={style}>
      <CardPressable
        onCardPress={onCardPress}
        isDisabled={isDisabled}
        style={horizontalMode && styles.row}
      >
        <CardMedia {...media} fromPage="TouchableVerticalCard" isPremium={Boolean(renderAction)} />
        <CardContent title={title} subtitle={subtitle} renderContent={renderContent} />
      </CardPressable>
      {renderAction && (
        <View style={[styles.onPicture, { height: StyleSheet.flatten(media.mediaStyle)?.height }]}>
          <CardAction renderAction={renderAction} />
        </View>
      )}
    </View>
  )
}

/** A tile that cannot be pressed. */
export function VerticalCard({
  style,
  mediaSrc,
  brandLogo,
  renderMedia,
  title,
  subtitle,
  renderContent,
  renderAction,
  ...view
}: CardProps) {
  return (
    <View {...view} style={[styles.halfWidth, style]}>
      <CardMedia mediaSrc={mediaSrc} brandLogo={brandLogo} renderMedia={renderMedia} />
      <CardContent title={title} subtitle={subtitle} renderContent={renderContent} />
      <CardAction renderAction={renderAction} />
    </View>
  )
}

type MiniCardProps = ViewProps &
  Pick<CardMediaProps, 'mediaSrc' | 'brandLogo' | 'renderMedia'> & {
    onCardPress?: (event: GestureResponderEvent) => void
  }

/** A tile that shows only a square picture. */
export function MiniVerticalCard({
  style,
  mediaSrc,
  brandLogo,
  renderMedia,
  ...view
}: Omit<MiniCardProps, 'onCardPress'>) {
  return (
    <View {...view} style={[styles.halfWidth, style]}>
      <CardMedia
        mediaSrc={mediaSrc}
        mediaStyle={styles.squarePicture}
        brandLogo={brandLogo}
        renderMedia={renderMedia}
      />
    </View>
  )
}

export function MiniTouchableVerticalCard({ onCardPress, ...card }: MiniCardProps) {
  return (
    <CardPressable onCardPress={onCardPress} style={styles.halfWidth}>
      <MiniVerticalCard {...card} />
    </CardPressable>
  )
}

interface CardPressableProps {
  onCardPress?: (event: GestureResponderEvent) => void
  isDisabled?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

function CardPressable({ onCardPress, isDisabled, style, children }: CardPressableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      onPress={(event) => onCardPress?.({ ...event })}
      style={({ pressed }) => [style, pressed && styles.dimmed]}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  pressable: { flexGrow: 1 },
  dimmed: { opacity: 0.6 },
  halfWidth: { maxWidth: '50%' },
  onPicture: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  squarePicture: { width: '100%', height: undefined, aspectRatio: 1 },
  tray: {
    borderTopLeftRadius: radii.md - 1,
    borderTopRightRadius: radii.md - 1,
    overflow: 'hidden',
  },
  title: { fontFamily: fonts.bold, fontSize: 14, color: palette.gray[800] },
  smallTitle: { fontSize: 12 },
  hugeTitle: { fontFamily: fonts.regular },
  subtitle: { fontSize: 12, color: palette.gray[500] },
  vatLabel: { fontSize: 10 },
  check: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.secondary,
  },
  substituteBadge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: spacing[1],
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[1],
    backgroundColor: palette.deepBlack,
    borderTopLeftRadius: radii.md,
    borderBottomRightRadius: radii.lg,
  },
  substituteText: { color: palette.white, fontSize: 10 },
  largeSubstituteText: { fontSize: 14 },
  substitutePlace: { position: 'absolute', top: 0, left: 0, zIndex: 101, pointerEvents: 'none' },
})
