import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { Touchable } from '../../components/Shared/form/Touchable'
import { RemoteImage } from '../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import type { ScreenNavigation } from '../../core/routes'
import { isSameId } from '../../core/serverValues'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getSelectItemFromOldServicePayload } from '../../engagement/payloads'
import type { ProductItem } from '../../state/productItem'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { addItem } from '../cart/older/addItem'
import { useAlcoholDisclaimerStore } from '../product/disclaimer'
import { ItemPrice, ItemTags, PartnerNotice } from '../product/OlderItem'

type Navigation = Pick<ScreenNavigation, 'navigate'>

interface ProductGridItemProps {
  item: ProductItem
  navigation: Navigation
  /** Draws the line below the last row of a grid. */
  lastPosition?: boolean
  /** The page that shows the product. */
  fromPage?: string
}

/** The tile of a product of the base API (`ProductItem`). */
export function ProductGridItem({
  item,
  navigation,
  lastPosition = false,
  fromPage,
}: ProductGridItemProps) {
  const shown = useSavedItem(item)

  function open() {
    FirebaseAnalytics.logSelectItem(getSelectItemFromOldServicePayload(item, undefined, fromPage))
    navigation.navigate('ProductDetail', { item_id: shown.item_id, item: shown })
  }

  return (
    <View style={[styles.cell, lastPosition && styles.lastCell]}>
      <Touchable onPress={open}>
        <PartnerNotice item={shown} />
        <RemoteImage uri={shown.item_cover_image} priority="high" style={styles.picture} />
        <View style={styles.words}>
          <Typography variant="title3" numberOfLines={2} style={styles.name}>
            {shown.item_name}
          </Typography>
          <Typography variant="body1" numberOfLines={2} style={styles.size}>
            {shown.pack_size}
          </Typography>
        </View>
        <ItemTags item={shown} wordsFrom={376} />
        <ItemPrice
          item={shown}
          hasListPrice={Boolean(shown.isdealed || shown.is_discount)}
          priceStyle={styles.price}
        />
      </Touchable>
      <ProductGridCartControl item={shown} navigation={navigation} />
    </View>
  )
}

/** The product as the Morvella Pass last saved it, or else the given one. */
function useSavedItem(item: ProductItem) {
  const saved = useAppSelector(({ morvellaPass }) => morvellaPass.saveModel?.result)
  const [shown, setShown] = useState(item)
  const isSaved = saved !== undefined && isSameId(saved?.item_id, item.item_id)
  if (isSaved && shown !== saved) setShown(saved)
  return isSameId(shown.item_id, item.item_id) ? shown : item
}

/** Adds one unit at a press. The tile does not show how many are in the cart. */
export function ProductGridCartControl({
  item,
  navigation,
}: Pick<ProductGridItemProps, 'item' | 'navigation'>) {
  const strings = useStrings()
  const { is_success: isSignedIn, data: customer } = useAppSelector(({ auths }) => auths.authModel)
  const isRestricted = Boolean(item.res_is_private_only) && !item.is_private_only
  const isOutOfArea = isSignedIn && Boolean(customer.is_not_in_area)

  function add() {
    if (!isSignedIn) return navigation.navigate('SignUp')
    const { alcoholMatchIds, alcoholAccepted, validateProductItem } =
      useAlcoholDisclaimerStore.getState()
    const itemId = item.product_category_id
    const isAlcohol = alcoholMatchIds.some((id) => isSameId(id, itemId))
    if (isAlcohol && customer.is_end_user === false && !alcoholAccepted) {
      return validateProductItem({ itemId, add: () => void addItem(item) })
    }
    void addItem(item)
  }

  const isReady = isSignedIn && !isOutOfArea && !isRestricted
  return (
    <Button
      variant="gray"
      label={isOutOfArea ? strings.zonevalibtn : strings.addToCart}
      isDisable={isSignedIn && isRestricted}
      onPress={add}
      labelStyle={[styles.buttonText, !isReady && styles.greyText]}
      style={[styles.button, isReady && styles.greenButton]}
    />
  )
}

const styles = StyleSheet.create({
  cell: {
    flex: 1,
    padding: spacing[2],
    borderTopWidth: 1,
    borderRightWidth: 1,
    borderColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  lastCell: { borderBottomWidth: 1 },
  picture: { height: 160, borderRadius: radii.md, backgroundColor: palette.gray[100] },
  words: { minHeight: 64, marginTop: spacing[2] },
  name: { color: palette.gray[800] },
  size: { color: palette.gray[500] },
  price: { fontSize: 20 },
  button: { minHeight: 56, marginTop: spacing[3] },
  greenButton: { backgroundColor: palette.primaryBackground },
  buttonText: { fontFamily: fonts.bold },
  greyText: { color: palette.gray[500] },
})
