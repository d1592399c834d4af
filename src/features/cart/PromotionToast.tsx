import { useEffect, useState } from 'react'
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { Touchable } from '../../components/Shared/form/Touchable'
import { images } from '../../components/Shared/pictures/images'
import { radii, shadows, spacing } from '../../components/Shared/tokens'
import { RouteName } from '../../core/routes'
import { useAppSelector } from '../../state/store'
import { promotionTone } from '../product/promotionLook'
import type { PromotionRecord } from '../product/promotions'
import { PromotionNote } from './parts/PromotionNote'
import { PromotionOffer } from './parts/PromotionOffer'
import { PromotionPicture } from './parts/PromotionPicture'

export interface PromotionToastData {
  promotion: PromotionRecord
  /** The promotion's status, as the spoken label. */
  message: string
  /** The route on which the toast appeared. The toast closes when the customer leaves it. */
  shownOn: string
  /** The page that shows the product. */
  fromPage?: string
  /** The space to leave free above a toast at the top, in points. */
  fromTop?: number
  onToastPress: (promotionGuid: string, statusMessage: string) => void
}

/** The status of a product's promotion after a change of the cart. */
export function PromotionToast({ id, data }: { id: string; data: PromotionToastData }) {
  const { promotion, message, shownOn, fromPage, fromTop, onToastPress } = data
  const { guid, status, rewards } = promotion
  const { width } = useWindowDimensions()
  const routeName = useAppSelector(({ nav }) => nav.routeName ?? '')
  const [isPressed, setIsPressed] = useState(false)
  useEffect(() => {
    if (routeName !== shownOn) toast.hide(id)
  }, [id, routeName, shownOn])

  function press() {
    if (isPressed || !guid) return
    setIsPressed(true)
    onToastPress(guid, message)
  }

  const tone = promotionTone(status)
  return (
    <Touchable
      onPress={press}
      style={[
        styles.box,
        { backgroundColor: tone.background, borderColor: tone.border },
        fromTop ? { top: fromTop } : fromPage === RouteName.PRODUCT_DETAIL && styles.raised,
      ]}
    >
      <PromotionPicture promotion={promotion} rewards={rewards} />
      <View style={styles.texts}>
        <PromotionOffer
          promotion={promotion}
          rewards={rewards}
          numberOfLines={3}
          style={{ color: tone.title }}
        />
        {/* On a narrow phone the note would make the toast cover a whole row of products. */}
        {width >= 360 && <PromotionNote promotion={promotion} />}
      </View>
      <Image source={images.icon.arrowRight} accessible={false} style={styles.arrow} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    width: '100%',
    padding: spacing[3],
    borderWidth: 1,
    borderRadius: radii.lg,
    ...shadows[5],
  },
  raised: { bottom: 32 },
  texts: { flex: 1 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
})
