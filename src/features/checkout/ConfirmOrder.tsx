import { useEffect, useRef, useState } from 'react'
import { Platform, StyleSheet, View, type NativeScrollEvent, type ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { DropdownAlert } from '../../components/Shared/dialogs/DropdownAlert'
import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { isNearEnd } from '../../components/Shared/lists/isNearEnd'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { useIsLowWindow } from '../../components/Shared/page/useIsLowWindow'
import { palette, spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { timerAction } from '../../core/timers'
import { isTablet } from '../../platform/device'
import { useAppSelector } from '../../state/store'
import { SECTION_SEQUENCES, type SectionType } from './checkoutSections'
import type { ChosenSlots } from './deliveryChoices'
import { CheckoutDialogs } from './parts/CheckoutDialogs'
import { CheckoutHeader } from './parts/CheckoutHeader'
import { PlacedOrder } from './parts/PlacedOrder'
import { sections, type ContentScroll } from './parts/sections'
import { useCheckout, type Checkout } from './useCheckout'

/** The checkout: the customer chooses the delivery, sees the total and places the order. */
export function ConfirmOrder(props: ScreenProps<'ConfirmOrder'>) {
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  // The key resets the checkout when another customer signs in: choices and a running order belong
  // to the former one.
  return <CheckoutPage key={customerId} {...props} />
}

function CheckoutPage(props: ScreenProps<'ConfirmOrder'>) {
  const checkout = useCheckout(props)
  const { scroll, style, ...scrollView } = useContentScroll(checkout)
  const draw = (kind: SectionType) => {
    const Section = sections[kind]
    return <Section key={kind} checkout={checkout} scroll={scroll} />
  }
  if (checkout.order === 'placed') return <PlacedOrder checkout={checkout} />
  return (
    <ScreenContainer
      {...scrollView}
      style={[styles.content, style]}
      scrollEventThrottle={400}
      headerComponent={
        <CheckoutHeader
          navigation={props.navigation}
          title={checkout.strings.confirmOrder}
          // Disabled by itself, because keyboards and screen readers reach the header below the
          // loading overlay.
          isDisable={checkout.order !== 'open'}
        />
      }
      footerComponent={
        <>
          {scroll.hasFixedFooter && draw('SUMMARY')}
          <PromoCodeAlert checkout={checkout} />
          <LoadingOverlay visible={checkout.isBusy} text="" />
          <CheckoutDialogs checkout={checkout} />
        </>
      }
    >
      {isTablet() ? (
        <View style={styles.columns}>
          <View style={styles.left}>{SECTION_SEQUENCES.TABLET.LEFT.map(draw)}</View>
          <View style={styles.right}>{SECTION_SEQUENCES.TABLET.RIGHT.map(draw)}</View>
        </View>
      ) : (
        <View style={styles.column}>
          {SECTION_SEQUENCES.MOBILE.map(draw)}
          {!scroll.hasFixedFooter && draw('SUMMARY')}
        </View>
      )}
    </ScreenContainer>
  )
}

const LEAD_ON_MS = 100

/**
 * The properties of the scroll view. Keeps the footer from covering the end of the content, and
 * scrolls to the slots of the second delivery once the first has one.
 */
function useContentScroll({ isBusy, date, slots, timeSlots, validation }: Checkout) {
  const view = useRef<ScrollView>(null)
  const invalidProducts = useRef<Partial<Record<keyof ChosenSlots, number>>>({})
  const insets = useSafeAreaInsets()
  const hasFixedFooter = !useIsLowWindow() && !isTablet()
  const [isAtEnd, setIsAtEnd] = useState(false)
  const [footer, setFooter] = useState({ of: '', room: 0 })
  // The footer is measured again for another day, where it is not there at first, and when the
  // phone is turned.
  const currentFooter = `${hasFixedFooter} ${date?.date}`
  const footerRoom = footer.of === currentFooter ? footer.room : 0
  const [height, setHeight] = useState(0)

  const { timeSlots: normal = [], coldChainTimeSlots: coldChain = [] } = timeSlots.data ?? {}
  const isSecondSlotWanted =
    normal.length > 0 && coldChain.length > 0 && slots.normal !== null && slots.coldChain === null
  const isLeadingOn =
    isSecondSlotWanted &&
    !validation.isLoading &&
    Boolean(validation.result?.normalSkus?.validSkus?.length)
  const secondDeliveryTop = (isTablet() ? 235 : 345) + Math.round(insets.top)

  useEffect(() => {
    if (!isLeadingOn) return
    timerAction(() => view.current?.scrollTo({ y: secondDeliveryTop, animated: true }), LEAD_ON_MS)
  }, [isLeadingOn, secondDeliveryTop])

  const scrollTo = (y: number) => view.current?.scrollTo({ y, animated: true })
  const scroll: ContentScroll = {
    hasFixedFooter,
    isAtEnd,
    toTop: () => scrollTo(0),
    toInvalidProducts() {
      const isNormal = validation.result?.normalSkus?.invalidSkus?.length
      scrollTo(invalidProducts.current[isNormal ? 'normal' : 'coldChain'] ?? 0)
    },
    placeInvalidProducts: (kind, { y }) => (invalidProducts.current[kind] = y),
    makeRoomFor({ height }) {
      setFooter({ of: currentFooter, room: (hasFixedFooter ? height : spacing[8]) + spacing[8] })
    },
  }
  return {
    scroll,
    ref: view,
    // Browsers scroll to a focused field, but would leave it behind the footer.
    style: Platform.select({ web: { scrollPaddingBottom: footerRoom } as object }),
    contentContainerStyle: {
      paddingBottom: isLeadingOn ? secondDeliveryTop : footerRoom,
      // While the cart is validated again, most sections are gone. The customer stays where they are.
      // Browsers may have measured `height` without the padding; too much does no harm here.
      minHeight: validation.isLoading ? height + Math.max(footerRoom, secondDeliveryTop) : 0,
    },
    onContentSizeChange(_: number, newHeight: number) {
      if (!validation.isLoading) setHeight(newHeight)
    },
    onScroll({ nativeEvent }: { nativeEvent: NativeScrollEvent }) {
      setIsAtEnd(!isBusy && isNearEnd(nativeEvent, spacing[8]))
    },
  }
}

/** Tells whether a promo code applied, again for each code. */
function PromoCodeAlert({ checkout }: { checkout: Checkout }) {
  const { promoNotice, strings, closePromoNotice } = checkout
  const { type, title, message } = promoNotice
  if (!title) return null
  return (
    <DropdownAlert
      notice={{
        type: type === 'SUCCESS' ? 'success' : 'error',
        title: String(strings[title]),
        message,
      }}
      onClose={closePromoNotice}
    />
  )
}

const styles = StyleSheet.create({
  content: { backgroundColor: palette.background },
  column: { gap: spacing[2] },
  columns: { flexDirection: 'row', gap: spacing[2] },
  left: { flex: 1, gap: spacing[2] },
  right: { width: '42%', gap: spacing[2] },
})
