import type { ComponentType } from 'react'
import { View } from 'react-native'

import { isTablet } from '../../../platform/device'
import { RefundPolicyNotice } from '../../cart/RefundPolicyNotice'
import type { SectionType } from '../checkoutSections'
import type { ChosenSlots, OrderSummaryTypes } from '../deliveryChoices'
import type { Checkout } from '../useCheckout'
import { CheckoutFooter, FooterFrame } from './CheckoutFooter'
import { OrderObstacle } from './OrderObstacle'
import { SectionAddress } from './SectionAddress'
import { SectionDeliveryPackage } from './SectionDeliveryPackage'
import { SectionOrderSummary } from './SectionOrderSummary'
import { SectionRemark } from './SectionRemark'
import { SectionSelectDate } from './SectionSelectDate'
import { SectionColdChainSelectTime, SectionNormalSelectTime } from './SectionSelectTime'
import { SectionTaxInvoice } from './SectionTaxInvoice'

/** What the sections need to know about the screen's scroll view. */
export interface ContentScroll {
  /**
   * The summary is a fixed footer. Otherwise it scrolls with the content, with its details always
   * open.
   */
  hasFixedFooter: boolean
  isAtEnd: boolean
  toTop: () => void
  toInvalidProducts: () => void
  /** Notes where the products of a delivery begin that cannot come. */
  placeInvalidProducts: (kind: keyof ChosenSlots, place: { y: number }) => void
  /** Leaves room for the footer at the end of the content. */
  makeRoomFor: (footer: { height: number }) => void
}

interface SectionProps {
  checkout: Checkout
  scroll: ContentScroll
}

/** The component of each section of the checkout. */
export const sections: Record<SectionType, ComponentType<SectionProps>> = {
  DELIVERY_DATE: ({ checkout }) => {
    const { dates, strings } = checkout
    const isMissing = !dates.isLoading && !dates.data?.dates?.length
    return (
      <SectionSelectDate
        dateList={dates.data?.dates}
        selectedItem={checkout.date}
        scrollToSelectedItem={checkout.slotChoices}
        isLoading={dates.isLoading}
        errorMessage={isMissing || dates.error ? strings.error : ''}
        onTryAgain={dates.revalidate}
        isCustomerZoneS={checkout.isZoneS}
        isUnDeliveryTimeSlot={checkout.isDateFull}
        isUndeliveryPrivatePrice={checkout.isPrivatePriceEnding}
        onDatePress={checkout.chooseDate}
      />
    )
  },
  NORMAL_DELIVERY_TIME: ({ checkout }) =>
    checkout.date && (
      <SectionNormalSelectTime
        {...slotProps(checkout, 'normal')}
        timeSlotList={checkout.timeSlots.data?.timeSlots}
        isCustomerZoneS={checkout.isZoneS}
      />
    ),
  COLD_CHAIN_DELIVERY_TIME: ({ checkout }) =>
    checkout.date && (
      <SectionColdChainSelectTime
        {...slotProps(checkout, 'coldChain')}
        timeSlotList={checkout.timeSlots.data?.coldChainTimeSlots}
      />
    ),
  NORMAL_INVALID_PRODUCT: productSection('normal', 'INVALID'),
  NORMAL_VALID_PRODUCT: productSection('normal', 'VALID'),
  COLD_CHAIN_INVALID_PRODUCT: productSection('coldChain', 'INVALID'),
  COLD_CHAIN_VALID_PRODUCT: productSection('coldChain', 'VALID'),
  TAX_INVOICE: whenReady(({ checkout }) => (
    <SectionTaxInvoice
      isEditable={checkout.user.is_show_company}
      taxInvoiceData={checkout.taxInvoice}
      taxInfoRecordData={checkout.user.tax_info}
      fieldOrder={checkout.taxFields}
      onChangeData={checkout.changeTaxInvoice}
    />
  )),
  DELIVERY_PACKAGE: whenReady(({ checkout }) => (
    <SectionDeliveryPackage
      selectedItem={checkout.box}
      availableBoxTypes={checkout.validation.result?.availableBoxType}
      boxPrices={checkout.validation.result?.boxPrices}
      cardBoxData={checkout.boxNotes}
      onSelectedItem={checkout.chooseBox}
    />
  )),
  REMARK: whenReady(({ checkout }) => (
    <SectionRemark text={checkout.remark} onInputPress={checkout.editRemark} />
  )),
  ADDRESS: whenReady(({ checkout }) => (
    <SectionAddress
      isLoading={checkout.address.isLoading}
      onTryAgain={checkout.address.onTryAgain}
      addressData={checkout.defaultAddress}
      isEndUser={checkout.user.is_end_user}
      onChangeDeliveryAddressPress={checkout.changeAddress}
    />
  )),
  REFUND: whenReady(({ checkout }) => (
    <RefundPolicyNotice onOpenRefundPolicyURLPress={checkout.openRefundPolicy} />
  )),
  SUMMARY: ({ checkout, scroll }) => {
    const { result, isLoading, isFailed } = checkout.validation
    const obstacle = checkout.obstacle && (
      <OrderObstacle
        obstacle={checkout.obstacle}
        checkout={checkout}
        onShowProducts={scroll.toInvalidProducts}
      />
    )
    if (!checkout.isReady) {
      // Without prices there is nothing to order, but the customer must know why.
      return (
        isFailed &&
        !isLoading && (
          <FooterFrame isFixed={scroll.hasFixedFooter} onLayoutEvent={scroll.makeRoomFor}>
            {obstacle}
          </FooterFrame>
        )
      )
    }
    return (
      <CheckoutFooter
        isTabletMode={!scroll.hasFixedFooter}
        summaryData={result?.summary ?? undefined}
        // The server may leave out a code that does not apply, but the customer must still be able
        // to remove it.
        promoCodeData={{
          ...result?.promoCode,
          code: result?.promoCode?.code || checkout.promoCode,
        }}
        promotionData={result?.promotion ?? undefined}
        isButtonDisabled={!checkout.canConfirm}
        obstacle={obstacle}
        isTotalSummaryLoading={isLoading || checkout.isTaxInvoiceSaving}
        isScrollToTopButtonVisible={scroll.isAtEnd}
        onScrollToTopPress={scroll.toTop}
        onLayoutEvent={scroll.makeRoomFor}
        onConfirmOrderPress={checkout.confirm}
        PromoCodeProps={{
          onUsePromoCodePress: checkout.openPromoCodes,
          onRemoveAppliedCodePress: checkout.removePromoCode,
        }}
      />
    )
  },
}

/** On phones, draws a section only once the date and slots are chosen and the cart is validated. */
function whenReady(Section: ComponentType<SectionProps>): ComponentType<SectionProps> {
  return function SectionWhenReady(props) {
    return props.checkout.isReady || isTablet() ? <Section {...props} /> : null
  }
}

function slotProps(checkout: Checkout, kind: keyof ChosenSlots) {
  const { timeSlots, strings } = checkout
  return {
    selectedItem: checkout.slots[kind],
    scrollToSelectedItem: checkout.slotChoices,
    isLoading: timeSlots.isLoading,
    errorMessage: timeSlots.error ? strings.error : '',
    onTryAgain: checkout.loadTimes,
    onDatePress: (slot: Parameters<Checkout['chooseSlot']>[1]) => checkout.chooseSlot(kind, slot),
  }
}

function productSection(
  kind: keyof ChosenSlots,
  type: OrderSummaryTypes,
): ComponentType<SectionProps> {
  return function ProductSection({ checkout, scroll }) {
    const { result, isLoading, isFailed } = checkout.validation
    const group = result?.[`${kind}Skus`]
    if (!checkout.date || !checkout.slots[kind]) return null
    if (type === 'INVALID') {
      return (
        Boolean(group?.invalidSkus?.length) && (
          <View
            onLayout={({ nativeEvent }) => scroll.placeInvalidProducts(kind, nativeEvent.layout)}
          >
            <SectionOrderSummary type={type} itemList={group?.invalidSkus} />
          </View>
        )
      )
    }
    return (
      <SectionOrderSummary
        type={type}
        itemList={group?.validSkus}
        freeSkusList={group?.promotion?.freeSkus}
        isLoading={isLoading}
        isError={isFailed}
      />
    )
  }
}
