import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { Touchable } from '../../components/Shared/form/Touchable'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { radii, shadows, spacing } from '../../components/Shared/tokens'
import { RouteName } from '../../core/routes'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { promotionTone } from '../product/promotionLook'
import {
  promotionStatusMessage,
  PromotionStatus,
  type PromotionRecord,
} from '../product/promotions'
import { PromotionNote } from './parts/PromotionNote'
import { PromotionOffer } from './parts/PromotionOffer'
import { PromotionPicture } from './parts/PromotionPicture'
import { trackPromotionView } from './promotionTracking'

export interface PromotionToastData {
  promotion: PromotionRecord
  /** The page on which the product stands. */
  fromPage?: string
  /** It came from above, where it leaves the header free. */
  isBelowHeader?: boolean
  onToastPress: (promotionGuid: string, statusMessage: string) => void
}

/** How a change of the cart left the product's promotion. It goes when the customer moves on. */
export function PromotionToast({ id, data }: { id: string; data: PromotionToastData }) {
  const { promotion, fromPage, isBelowHeader, onToastPress } = data
  const { guid, status, title, rewards } = promotion
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const statusMessage = promotionStatusMessage(promotion, rewards, strings)
  const [isPressed, setIsPressed] = useState(false)
  useRouteWatch(id, (page) =>
    trackPromotionView({ promotion, statusMessage, place: 'promotion toast', page }),
  )

  function press() {
    if (isPressed || !guid) return
    setIsPressed(true)
    onToastPress(guid, statusMessage)
  }

  const tone = promotionTone(status)
  const titleProps = { numberOfLines: 3, style: { color: tone.title } }
  return (
    <Touchable
      onPress={press}
      style={[
        styles.box,
        { backgroundColor: tone.background, borderColor: tone.border },
        isBelowHeader ? styles.belowHeader : fromPage === RouteName.PRODUCT_DETAIL && styles.raised,
      ]}
    >
      <PromotionPicture promotion={promotion} rewards={rewards} />
      <View style={styles.texts}>
        {status === PromotionStatus.FULL ? (
          <Typography variant="h4" {...titleProps}>
            {title}
          </Typography>
        ) : (
          <PromotionOffer promotion={promotion} rewards={rewards} {...titleProps} />
        )}
        {/* On a narrow phone it would cover the buttons of a whole row of products. */}
        {width >= 360 && <PromotionNote promotion={promotion} />}
      </View>
      <Image source={images.icon.arrowRight} accessible={false} style={styles.arrow} />
    </Touchable>
  )
}

/** Reports the route on which the toast came up, and hides it on the next one. */
function useRouteWatch(id: string, onShown: (routeName: string) => void) {
  const routeName = useAppSelector(({ nav }) => nav.routeName)
  const shownOn = useRef<string>(undefined)
  const follow = useEffectEvent((current: string) => {
    if (shownOn.current) {
      if (shownOn.current !== current) toast.hide(id)
      return
    }
    shownOn.current = current
    onShown(current)
  })
  useEffect(() => {
    if (routeName) follow(routeName)
  }, [routeName])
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
  belowHeader: { top: 56 },
  texts: { flex: 1 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
})
