import type { TextPairs } from '../textPairs'

/** Past orders and the states of a purchase order. */
export const ordersTexts = {
  cancelOrder: ['Cancel order', 'ยกเลิกคำสั่งซื้อ'],
  cancelledOrder: ['Order cancelled', 'ยกเลิกคำสั่งซื้อแล้ว'],
  incompletedDescription: [
    'Some items are missing from your delivery.',
    'มีสินค้าบางรายการที่คุณยังไม่ได้รับ',
  ],
  incompletedTitle: ['Sorry, Your order is incomplete.', 'ขออภัย คุณได้รับสินค้าไม่ครบ'],
  orderHistory: ['Order history', 'ประวัติการสั่งซื้อ'],
  orderHistoryDetailsTitle: ['Order confirmed', 'ยืนยันคำสั่งซื้อแล้ว'],
  orderStatus: ['History', 'ประวัติ'],
  orderStatusHeader: ['Order status', 'สถานะคำสั่งซื้อ'],
  poStatus_Confirm: ['Confirmed', 'ยืนยันแล้ว'],
  poStatus_Delivery: ['Delivery', 'กำลังจัดส่ง'],
  poStatus_Paid: ['Paid', 'ชำระแล้ว'],
  poStatus_Received: ['Received', 'ได้รับสินค้าแล้ว'],
  poStatus_Void: ['Void', 'ยกเลิกแล้ว'],
  poStatus_onhold: ['Onhold', 'พักไว้ชั่วคราว'],
  scheduledDate: ['Scheduled date', 'วันที่รับสินค้า'],
  noHistoryOrder: ['No orders yet', 'ยังไม่มีประวัติการสั่งซื้อ'],
  poStatus_WaitToApproveReceipt: ['Checking your payment', 'รอตรวจสอบการชำระเงิน'],
} satisfies TextPairs
