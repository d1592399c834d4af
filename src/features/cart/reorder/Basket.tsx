import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { toast, ToastTypes } from '../../../components/Shared/dialogs/toastStore'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { palette } from '../../../components/Shared/tokens'
import { usePressedCall } from '../../../core/calls'
import { isFailure } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { isSameId } from '../../../core/values'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { useCartStore } from '../cartStore'
import { BasketEmptyState } from './BasketEmptyState'
import { BasketHeader } from './BasketHeader'
import { BasketList } from './BasketList'
import { deleteReorderItemService } from './boughtBefore'
import { DeleteReorderConfirmModal } from './DeleteReorderConfirmModal'
import { useIncompleteDeliveryNotice } from './useIncompleteDeliveryNotice'
import { useReorderCategoryData, type ReorderDeleteTarget } from './useReorderCategoryData'
import { useReorderItems, type BasketSku } from './useReorderItems'

/** What the customer has bought before, to go into the cart with a tick. */
export function Basket({ navigation }: ScreenProps<'Basket'>) {
  const { basket } = useStrings()
  const language = useLanguage()
  const isSignedIn = useAppSelector(({ auths }) => auths.authModel.is_success)
  const cartTotal = useCartStore(({ localCart }) => localCart.skus.length)
  const isCartLoading = useCartStore((state) => state.isCartLoading)
  return (
    <ScreenContainer
      disableScrollView
      safeViewEdge={['right', 'left']}
      headerComponent={
        <BasketHeader
          navigation={navigation}
          title={basket}
          cartTotal={cartTotal}
          isDisabled={isCartLoading}
          callBack={() => !isCartLoading && navigation.navigate('Cart')}
        />
      }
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

function BoughtBefore({ navigation }: Pick<ScreenProps<'Basket'>, 'navigation'>) {
  const strings = useStrings()
  const langId = useLanguage()
  const isFocused = useIsFocused()
  const userId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))
  const [deleteList, setDeleteList] = useState<ReorderDeleteTarget[]>([])
  const [toDelete, setToDelete] = useState<BasketSku>()
  const removal = usePressedCall(deleteReorderItemService)

  const categories = useReorderCategoryData({ langId, userId, deleteList })
  const { categoryData } = categories
  const items = useReorderItems({ categoryData, langId, userId, deleteList })
  const { favData } = items

  useIncompleteDeliveryNotice({
    delivery: categories.inCompleteData.data,
    isFocused,
    userId,
    onDetailsPress: () => navigation.navigate('OrderHistory'),
  })

  function reload() {
    setDeleteList([])
    items.refresh()
    categories.refresh()
  }

  // Whoever took something off the list and comes back finds it as the server has it now.
  const comeBack = useEffectEvent(() => {
    if (deleteList.length > 0) reload()
  })
  useEffect(() => navigation.addListener('focus', () => comeBack()), [navigation])

  async function remove({ sellerSkuID, product_category_id, guid }: BasketSku) {
    setToDelete(undefined)
    const reply = await removal.send(String(sellerSkuID))
    const isDone = !isFailure(reply) && reply.is_success
    if (isDone) setDeleteList((removed) => [...removed, { sellerSkuID, product_category_id, guid }])
    toast.show(isDone ? strings.favDeleteSuccess : strings.error, {
      type: ToastTypes.ORBITA,
      placement: 'bottom',
      duration: isDone ? 1800 : 1500,
      data: { type: isDone ? 'success' : 'error' },
    })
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
          groups={groups}
          isFetching={items.isFetching}
          onRefresh={reload}
          onPressRemoveItem={setToDelete}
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
        onRemovePress={() => toDelete && void remove(toDelete)}
        onClosePress={() => setToDelete(undefined)}
      />
      <LoadingOverlay visible={removal.isFetching} text="" />
    </>
  )
}
