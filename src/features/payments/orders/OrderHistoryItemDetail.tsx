import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { DATE_TIME_FORMAT_TYPES, getFormatDate } from '../../../core/dates'
import type { ScreenProps } from '../../../core/routes'
import { useReturnToApp } from '../../../core/useReturn'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { useLanguage, useStrings } from '../../../state/strings'
import { orderTitle, usePresentOrder, type OrderHistoryRecord } from './orders'
import { MissingItemsSection } from './parts/MissingItemsSection'
import { OrderDetailHeader } from './parts/OrderDetailHeader'
import { OrderDocumentsSheet } from './parts/OrderDocumentsSheet'
import { OrderProductList } from './parts/OrderProductList'
import { OrderStatusCard } from './parts/OrderStatusCard'
import {
  filesOf,
  orderDocuments,
  paymentStateOf,
  useGetPoById,
  useIncompleteByPo,
} from './purchaseOrders'

/** One order: its payment status, delivery, products and documents. */
export function OrderHistoryItemDetail({
  navigation,
  route,
}: ScreenProps<'OrderHistoryItemDetail'>) {
  const strings = useStrings()
  // When another customer signs in, the screen loses its params, and `item` with them.
  const order = usePresentOrder(route.params.item ?? {})
  const { legacyPOID: poId, buyer, buyerRemark } = order
  const purchaseOrder = useGetPoById({ poId })
  const incomplete = useIncompleteByPo(Boolean(poId), { poId })
  // The customer may have paid in a bank's app.
  useReturnToApp(purchaseOrder.revalidate)
  const missing = incomplete.data?.data

  const files = poId ? filesOf(purchaseOrder.data) : []
  const documents = orderDocuments(order, files ?? [], strings.coDocument)

  useHardwareBack(() => {
    navigation.navigate('OrderHistory')
    return true
  }, useIsFocused())

  return (
    <View style={styles.screen}>
      <ScreenContainer
        safeViewEdge={sides}
        // The page may have no button to focus, so it takes the focus itself: then the keyboard can
        // scroll it.
        tabIndex={0}
        headerComponent={
          <OrderDetailHeader navigation={navigation} headerText={orderTitle(order)} />
        }
        style={styles.ground}
        contentContainerStyle={styles.content}
      >
        <OrderStatusCard
          isChecking={purchaseOrder.isLoading}
          state={paymentStateOf(order.status, files)}
          onWaitingPress={() => navigation.navigate('Payment')}
        />
        <View style={styles.body}>
          <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
            {strings.detailTitle}
          </Typography>
          <InfoCard icon="map-pin">
            <Typography variant="body2" numberOfLines={2} style={styles.address}>
              {buyer?.shippingAddress}
            </Typography>
          </InfoCard>
          <InfoCard icon="calendar">
            <OrderDates order={order} />
          </InfoCard>
          {Boolean(buyerRemark) && <Typography variant="body2">{buyerRemark}</Typography>}
          {!incomplete.isLoading && (
            <MissingItemsSection
              isShowRefund={missing?.is_show_refund}
              skus={missing?.incompleteitem ?? []}
              onRefundPress={() => navigation.navigate('CreditNote')}
            />
          )}
          <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
            {strings.productList}
          </Typography>
          <OrderProductList skus={order.skus} />
        </View>
      </ScreenContainer>
      <OrderDocumentsSheet files={documents} isFetching={purchaseOrder.isLoading} />
    </View>
  )
}

function InfoCard({ icon, children }: { icon: IconName; children: ReactNode }) {
  return (
    <View style={styles.card}>
      <Icon name={icon} size={20} color={palette.grayChateau} />
      <View style={styles.cardBody}>{children}</View>
    </View>
  )
}

const DAY_FORMAT = 'DD-MM-YYYY'

function OrderDates({ order }: { order: Partial<OrderHistoryRecord> }) {
  const strings = useStrings()
  const language = useLanguage()
  const day = (instant: string) => getFormatDate(instant, language, DAY_FORMAT)
  const time = (instant: string) =>
    getFormatDate(instant, language, DATE_TIME_FORMAT_TYPES.TIME.HRS_MINUTES)

  const { createdAt, deliveryStatus, deliveredAt, deliveryTimeSlot: slot } = order
  const lines = [
    createdAt && `${strings.orderDate} ${day(createdAt)}`,
    // An order on its way has a delivery status, but no delivery date yet.
    deliveryStatus && deliveredAt && `${strings.deliveryDate} ${day(deliveredAt)}`,
    slot?.end && `${strings.scheduledDate} ${day(slot.end)}`,
    slot?.start && slot.end && `${strings.receiveTime} ${time(slot.start)} - ${time(slot.end)}`,
  ]
  return lines.map(
    (line) =>
      line && (
        <Typography key={line} variant="body2" style={styles.date}>
          {line}
        </Typography>
      ),
  )
}

const sides = ['left', 'right'] as const

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: palette.trueGray[100] },
  content: { paddingBottom: spacing[32] },
  body: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 752,
    padding: spacing[4],
    gap: spacing[3],
  },
  heading: { color: palette.gray[800] },
  card: {
    flexDirection: 'row',
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  cardBody: { flex: 1 },
  address: { color: palette.grayChateau },
  date: { color: palette.gray[800] },
})
