import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import type { OmiseCard } from '../cardGateway'
import { CardSymbol, CardSymbolList } from './CardSymbolList'

interface CardActions {
  onCardPress: (card: OmiseCard) => void
  onDeletePress: (card: OmiseCard) => void
  style?: StyleProp<ViewStyle>
}

interface PaymentCardListProps extends CardActions {
  items?: readonly OmiseCard[]
  selectedCardItem?: OmiseCard
}

/** The customer's saved cards, from which one is selected to pay. */
export function PaymentCardList({
  items = [],
  selectedCardItem,
  onCardPress,
  onDeletePress,
  style,
}: PaymentCardListProps) {
  return (
    <View accessibilityRole="radiogroup" style={[styles.list, style]}>
      <CardListHeading />
      {items.map((item) => (
        <PaymentCardItem
          key={item.id}
          item={item}
          isActive={item.id === selectedCardItem?.id}
          onCardPress={onCardPress}
          onDeletePress={onDeletePress}
        />
      ))}
    </View>
  )
}

function CardListHeading() {
  const strings = useStrings()
  return (
    <View style={styles.heading}>
      <View style={styles.titleRow}>
        <Typography variant="h6" accessibilityRole="header" style={styles.title}>
          {strings.yourCards}
        </Typography>
        <CardSymbolList />
      </View>
      <Typography variant="body1" style={styles.side}>
        {strings.minimunOrderCreditOmise}
      </Typography>
    </View>
  )
}

interface PaymentCardItemProps extends CardActions {
  item: OmiseCard
  isActive?: boolean
}

function PaymentCardItem({
  item,
  isActive = false,
  onCardPress,
  onDeletePress,
  style,
}: PaymentCardItemProps) {
  const strings = useStrings()
  const { brand, last_digits, bank } = item.providerData ?? {}
  return (
    <View style={[styles.card, isActive && styles.activeCard, style]}>
      <Touchable
        accessibilityRole="radio"
        accessibilityLabel={[brand, last_digits, bank].join(' ')}
        accessibilityState={{ checked: isActive }}
        onPress={() => onCardPress(item)}
        style={styles.choice}
      >
        <Image
          source={isActive ? images.icon.applyed : images.icon.unselected}
          style={styles.mark}
        />
        <CardSymbol brand={brand} />
        <View style={styles.words}>
          <Typography style={[styles.digits, isActive && styles.active]}>
            ** {last_digits}
          </Typography>
          <Typography
            variant="body2"
            numberOfLines={1}
            style={isActive ? styles.active : styles.side}
          >
            {bank}
          </Typography>
        </View>
      </Touchable>
      <Touchable
        accessibilityLabel={[strings.cardDeleteConfirmButton, last_digits].join(' ')}
        onPress={() => onDeletePress(item)}
        style={styles.bin}
      >
        <Icon name="trash-2" size={20} color={palette.gray[500]} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[3] },
  heading: { gap: spacing[1] },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: palette.gray[800] },
  side: { color: palette.gray[500] },
  card: {
    height: 96,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  activeCard: { borderColor: palette.primary, backgroundColor: palette.primaryBackground },
  choice: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    paddingLeft: spacing[4],
  },
  mark: { width: 20, height: 20 },
  words: { flex: 1 },
  digits: { fontFamily: fonts.bold, fontSize: 16, color: palette.gray[800] },
  active: { color: palette.darkGreen },
  bin: {
    width: 44,
    height: 44,
    marginHorizontal: spacing[3],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: palette.gray[100],
  },
})
