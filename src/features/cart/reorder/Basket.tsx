import { useIsFocused } from '@react-navigation/native'
import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState } from 'react'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { toast } from '../../../components/Shared/dialogs/toastStore'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { palette } from '../../../components/Shared/tokens'
import { dateTime } from '../../../core/dates'
import { usePressedCall } from '../../../core/pressedCalls'
import { isFailure } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { isSameId } from '../../../core/serverValues'
import { startPatience } from '../../../core/timers'
import { useReturn, useReturnToApp } from '../../../core/useReturn'
import { useAppSelector, useIsSignedIn } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { PostDetailFilter } from '../../catalogue/PostFilter'
import {
  filterByCheckBox,
  filterBySearchText,
  initialFilterData,
  type PostFilterData,
} from '../../catalogue/postFilters'
import { nameWithPack } from '../../product/sku'
import { MissionProgramMini } from '../../promotions/missions/MissionProgramMini'
import { useCartStore } from '../cartStore'
import { BasketEmptyState } from './BasketEmptyState'
import { BasketHeader } from './BasketHeader'
import { BasketList, type BasketCategoryGroup, type BasketRow } from './BasketList'
import { deleteReorderItemService, isOffTheList, type FavCategory } from './boughtBefore'
import { DeleteReorderConfirmModal } from './DeleteReorderConfirmModal'
import { useIncompleteDeliveryNotice } from './useIncompleteDeliveryNotice'
import { useReorderCategoryData, type ReorderDeleteTarget } from './useReorderCategoryData'
import { useReorderItems, type BasketSku } from './useReorderItems'

const LIST_HOLDS_MS = 60 * 60_000

/** Removes a product from the list. Returns true when it is no longer on the list. */
async function removeFromList(itemId: string) {
  const inTime = startPatience()
  const reply = await deleteReorderItemService(itemId)
  return (!isFailure(reply) && reply.is_success) || inTime(isOffTheList(itemId))
}

/** Products that the customer has bought before; a tick puts one into the cart. */
export function Basket({ navigation }: ScreenProps<'Basket'>) {
  const language = useLanguage()
  const isSignedIn = useIsSignedIn()
  return (
    <ScreenContainer
      disableScrollView
      safeViewEdge={['right', 'left']}
      headerComponent={<Header navigation={navigation} />}
      style={{ backgroundColor: palette.background }}
    >
      {isSignedIn ? (
        <BoughtBefore key={language} navigation={navigation} />
      ) : (
        <BasketEmptyState onButtonPress={() => navigation.navigate('SignUp')} />
      )}
    </ScreenContainer>
  )
}

type Navigation = Pick<ScreenProps<'Basket'>, 'navigation'>

/** A component of its own, so that a change of the cart does not redraw the whole list. */
function Header({ navigation }: Navigation) {
  const { basket } = useStrings()
  const cartTotal = useCartStore(({ localCart }) => localCart.skus.length)
  const isCartLoading = useCartStore((state) => state.isCartLoading)
  return (
    <BasketHeader
      navigation={navigation}
      title={basket}
      cartTotal={cartTotal}
      isDisabled={isCartLoading}
      callBack={() => !isCartLoading && navigation.navigate('Cart')}
    />
  )
}

function BoughtBefore({ navigation }: Navigation) {
  const strings = useStrings()
  const langId = useLanguage()
  const isFocused = useIsFocused()
  const userId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))
  const [deleteList, setDeleteList] = useState<ReorderDeleteTarget[]>([])
  const [toDelete, setToDelete] = useState<BasketSku>()
  const [filter, setFilter] = useState<PostFilterData<FavCategory>>(initialFilterData)
  const [loadCount, setLoadCount] = useState(0)
  const list = useRef<FlashListRef<BasketRow>>(null)
  const headerHeight = useRef(0)
  const removal = usePressedCall(removeFromList)

  const categories = useReorderCategoryData({ langId, userId, deleteList })
  const { categoryData } = categories
  const items = useReorderItems({ categoryData, langId, userId, deleteList })
  const { favData } = items
  useSaid(favData.length > 0 ? strings.productList : '')

  useIncompleteDeliveryNotice({
    delivery: categories.inCompleteData.data,
    isFocused,
    userId,
    onDetailsPress: () => navigation.navigate('OrderHistory'),
  })

  function reload() {
    setDeleteList([])
    setFilter(initialFilterData)
    setLoadCount(loadCount + 1)
    items.refresh()
    categories.refresh()
  }

  // Reloads the list when the customer returns to it, if they have removed products or the list is
  // older than `LIST_HOLDS_MS`: prices and stock may have changed by then.
  const isOld = () => dateTime().diff(categories.updated) > LIST_HOLDS_MS
  useReturn(() => (deleteList.length > 0 || isOld()) && reload())
  useReturnToApp(() => isOld() && reload())

  async function remove({ sellerSkuID, product_category_id, guid }: BasketSku) {
    setToDelete(undefined)
    const isDone = await removal.send(String(sellerSkuID))
    if (isDone) setDeleteList((removed) => [...removed, { sellerSkuID, product_category_id, guid }])
    if (isDone) toast.tell(strings.favDeleteSuccess, 'success', 1800)
    else toast.tell(strings.error, 'error', 1500)
  }

  function narrow(next: PostFilterData<FavCategory>) {
    setFilter(next)
    // Scroll back to the first product, with the filter at the top. A page that is scrolled less
    // far stays where it is, so that the filter does not move while it is in use.
    const offset = Math.min(list.current?.getAbsoluteLastScrollOffset() ?? 0, headerHeight.current)
    list.current?.scrollToOffset({ offset, animated: false })
  }

  const groups = categoryData.map((category) => ({
    ...category,
    data: favData.filter(({ product_category_id }) =>
      isSameId(product_category_id, category.product_category_id),
    ),
  }))

  function content() {
    if (categories.error) return <TryAgain onPress={reload} />
    if (favData.length > 0) {
      return (
        <BasketList
          ref={list}
          groups={narrowed(groups, filter)}
          isFetching={items.isFetching}
          onRefresh={reload}
          onPressRemoveItem={setToDelete}
          header={<MissionProgramMini navigation={navigation} />}
          onHeaderHeight={(height) => (headerHeight.current = height)}
          filter={
            <PostDetailFilter
              key={loadCount}
              searchInputPlaceholder={strings.searchReorder}
              categoryItems={categoryData}
              onFilterData={narrow}
            />
          }
          empty={<EmptyContent label={strings.productNotFound} />}
          footer={items.tryAgain && <TryAgain onPress={items.tryAgain} />}
        />
      )
    }
    if (items.tryAgain) return <TryAgain onPress={items.tryAgain} />
    if (categories.isLoading || items.isFetching) return <ContentLoading />
    return <BasketEmptyState onButtonPress={() => navigation.navigate('Market')} />
  }

  return (
    <>
      {content()}
      <DeleteReorderConfirmModal
        isVisible={toDelete !== undefined}
        subject={toDelete && nameWithPack(toDelete)}
        onRemovePress={() => toDelete && void remove(toDelete)}
        onClosePress={() => setToDelete(undefined)}
      />
      <LoadingOverlay visible={removal.isFetching} text="" />
    </>
  )
}

/**
 * The products that match the search text and the selected categories. Selected categories that are
 * no longer on the list are ignored.
 */
function narrowed(
  groups: BasketCategoryGroup[],
  { searchBox, checkBoxFilter }: PostFilterData<FavCategory>,
) {
  const checkedItems = checkBoxFilter.value?.filter((checked) =>
    groups.some(({ product_category_id }) =>
      isSameId(product_category_id, checked.product_category_id),
    ),
  )
  return filterByCheckBox({
    items: filterBySearchText({
      items: groups,
      searchText: searchBox.value,
      postItemNestedKey: 'data',
    }),
    checkedItems,
    categoryItemKey: 'product_category_id',
    postItemNestedKey: 'data',
  })
}
