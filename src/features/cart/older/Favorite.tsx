import { useState } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'

import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { listOf, sortBy } from '../../../core/lists'
import { usePressedCall } from '../../../core/pressedCalls'
import { refusalOf, useReading } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { isSameId } from '../../../core/serverValues'
import { compareThai } from '../../../core/thaiSort'
import { startPatience } from '../../../core/timers'
import { useReturn } from '../../../core/useReturn'
import { Alert } from '../../../platform/alert'
import { ask, read } from '../../../state/operation'
import {
  deleteFavItemAction,
  searchFavItemsAction,
  type FavouriteItems,
} from '../../../state/orders'
import type { ProductItem } from '../../../state/productItem'
import { useStrings } from '../../../state/strings'
import { nameWithPack } from '../../product/sku'
import { allFavourites, isOffTheList } from '../reorder/boughtBefore'

async function remove(itemId: ProductItem['item_id']) {
  const inTime = startPatience()
  const reply = await ask(deleteFavItemAction({ itemId }))
  const isRemoved = reply?.is_success || (await inTime(isOffTheList(itemId)))
  return { isRemoved, refusal: refusalOf(reply) }
}

/**
 * The products that the customer has bought before, each with a button that removes it from the
 * list.
 */
export function Favorite({ navigation }: ScreenProps<'Favorite'>) {
  const strings = useStrings()
  const [notice, setNotice] = useState<DropdownNotice>()
  const removal = usePressedCall(remove)

  const { data, error, isLoading, revalidate } = useReading(['favourites'], () =>
    read(searchFavItemsAction(allFavourites)),
  )
  const favourites = error ? undefined : data?.data
  useReturn(revalidate)

  async function removeConfirmed(id: ProductItem['item_id']) {
    const { isRemoved, refusal } = await removal.send(id)
    if (isRemoved) {
      setNotice({ type: 'success', title: strings.success, message: strings.favDeleteSuccess })
      await revalidate()
    } else {
      setNotice({ type: 'error', title: strings.error, message: refusal })
    }
  }

  const confirm = (item: ProductItem) =>
    Alert.alert(
      strings.favAlert,
      `${strings.favConfirm} ${nameOf(item)}`,
      [
        { text: strings.cancel, style: 'cancel' },
        { text: strings.ok, onPress: () => void removeConfirmed(item.item_id) },
      ],
      { cancelable: true },
    )

  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: `${strings.edit} ${strings.basket}` }}
          onLeftComponentPress={() => navigation.navigate('Reorder')}
        />
      }
      style={styles.screen}
    >
      {!favourites && !isLoading && <TryAgain onPress={revalidate} />}
      {favourites && (
        <SectionList
          sections={sectionsOf(favourites)}
          keyExtractor={({ item_id }) => `fav-item-${item_id}`}
          renderSectionHeader={({ section }) => (
            <Typography variant="strong" accessibilityRole="header" style={styles.category}>
              {section.product_category_name}
            </Typography>
          )}
          renderItem={({ item }) => (
            <FavoriteItemRow item={item} onDeletePress={() => confirm(item)} />
          )}
          stickySectionHeadersEnabled={false}
        />
      )}
      <LoadingOverlay visible={(!favourites && isLoading) || removal.isFetching} text="" />
      <DropdownAlert notice={notice} />
    </ScreenContainer>
  )
}

const nameOf = ({ item_name, pack_size }: ProductItem) =>
  nameWithPack({ name: item_name, sellingSize: pack_size })

/** The products grouped by category, without categories whose `count` is 0. */
function sectionsOf({ items, categories }: FavouriteItems) {
  const byName = [...listOf(items)].sort((a, b) =>
    compareThai(a.item_name ?? '', b.item_name ?? ''),
  )
  const sections = listOf(categories)
    .filter(({ count }) => Number(count) !== 0)
    .map((category) => ({
      ...category,
      data: byName.filter(({ product_category_id }) =>
        isSameId(product_category_id, category.product_category_id),
      ),
    }))
  return sortBy(
    sections.filter(({ data }) => data.length > 0),
    'seqno',
  )
}

interface FavoriteItemRowProps {
  item: ProductItem
  onDeletePress: () => void
}

function FavoriteItemRow({ item, onDeletePress }: FavoriteItemRowProps) {
  const { removeProduct } = useStrings()
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={`${removeProduct} ${nameOf(item)}`}
        onPress={onDeletePress}
        style={styles.delete}
      >
        <Icon name="trash" size={20} color={palette.danger} />
      </Touchable>
      <View style={styles.texts}>
        <Typography variant="h4">{item.item_name}</Typography>
        <Typography variant="body1" style={styles.pack}>
          {item.pack_size}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  category: {
    padding: spacing[4],
    fontSize: 16,
    color: palette.gray[800],
    backgroundColor: palette.background,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    padding: spacing[2],
    paddingRight: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  delete: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  pack: { color: palette.gray[500] },
})
