import { html } from 'hono/html'

import { getFormatDate } from '../../src/core/dates'
import { priceFormat } from '../../src/core/money'
import { languageOf, signedIn, type BackEndApp, type BackEndContext, type Language } from '../app'
import { VAT_RATE } from '../cart'
import { roundToSatang } from '../catalogue'
import { invoiceOf } from '../invoices'
import { missingLines, ordersOf, type Order, type OrderLine } from '../orders'
import type { World } from '../world'
import { drawPage, webPage } from './webPages'

const titles = {
  purchaseOrder: { th: 'ใบสั่งซื้อสินค้า (PO)', en: 'Purchase order' },
  customerOrder: { th: 'ใบสั่งซื้อ', en: 'Customer order' },
  invoice: { th: 'ใบแจ้งหนี้', en: 'Invoice' },
  receipt: { th: 'ใบเสร็จรับเงิน', en: 'Receipt' },
  creditNote: { th: 'ใบลดหนี้', en: 'Credit note' },
}

type DocumentType = keyof typeof titles

const words = {
  th: {
    seller: 'บริษัท เซเบิลวูด เทรดดิ้ง จำกัด',
    customer: 'ลูกค้า',
    taxId: 'เลขประจำตัวผู้เสียภาษี',
    number: 'เลขที่',
    date: 'วันที่',
    deliverTo: 'ที่อยู่จัดส่ง',
    goods: 'ราคาสินค้า',
    delivery: 'ค่าจัดส่ง',
    fee: 'ค่าบริการ',
    discount: 'ส่วนลด',
    total: 'ยอดสุทธิ',
    credited: 'ยอดที่ลดหนี้',
    vat: 'รวมภาษีมูลค่าเพิ่มแล้ว',
  },
  en: {
    seller: 'Sablewood Trading Co., Ltd.',
    customer: 'Customer',
    taxId: 'Tax ID',
    number: 'No.',
    date: 'Date',
    deliverTo: 'Deliver to',
    goods: 'Products',
    delivery: 'Delivery',
    fee: 'Service fee',
    discount: 'Discounts',
    total: 'Total',
    credited: 'Total credited',
    vat: 'VAT included',
  },
}

/** The number and date of an order's document; undefined while the order has no such document. */
function headOf(order: Order, type: DocumentType): { number: string; date: string } | undefined {
  const { legacyPOID, createdAt, paidAt, deliveredAt, customerOrder } = order
  const invoice = invoiceOf(order).inv_running_number
  switch (type) {
    case 'purchaseOrder':
      return { number: `PO-${legacyPOID}`, date: createdAt }
    case 'customerOrder':
      return customerOrder && { number: customerOrder.documentNo, date: createdAt }
    case 'invoice': {
      // Customers who pay later get the invoice with the delivery.
      const date = paidAt ?? deliveredAt
      return date ? { number: invoice, date } : undefined
    }
    case 'receipt':
      return paidAt ? { number: invoice.replace('INV', 'RC'), date: paidAt } : undefined
    case 'creditNote':
      return paidAt && deliveredAt && missingLines(order).length > 0
        ? { number: invoice.replace('INV', 'CN'), date: deliveredAt }
        : undefined
  }
}

export function documentAddress(c: BackEndContext, key: string, type: DocumentType) {
  const prefix = languageOf(c) === 'en' ? '/en' : ''
  return new URL(`${prefix}/documents/${key}/${type}`, c.req.url).href
}

/**
 * The documents that the base API lists for an order. The customer order is missing here, since the
 * order record has its address.
 */
export const documentsOf = (c: BackEndContext, order: Order) =>
  (['purchaseOrder', 'invoice', 'receipt', 'creditNote'] as const)
    .filter((type) => headOf(order, type))
    .map((type) => ({
      type,
      title: titles[type][languageOf(c)],
      url: documentAddress(c, order.documentKey, type),
    }))

const sumOf = (lines: OrderLine[], price: 'price' | 'priceExVAT') =>
  roundToSatang(lines.reduce((sum, line) => sum + line[price] * line.quantity, 0))

/** The sums below the lines, all with VAT, and the VAT in them. */
function sumsOf({ skus, summary }: Order, language: Language) {
  const texts = words[language]
  const withVat = (amount: number) => roundToSatang(amount * (1 + VAT_RATE))
  const charged: [string, number][] = [
    [texts.goods, sumOf(skus, 'price')],
    [texts.delivery, withVat(summary.shippingCost)],
    [texts.fee, withVat(summary.serviceFee.totalExVat)],
  ]
  const full = charged.reduce((sum, [, amount]) => sum + amount, 0)
  // Promotions and codes reduce the VAT as well, so the discount is whatever is missing to the
  // total.
  const discount: [string, number] = [texts.discount, roundToSatang(summary.grandTotal - full)]
  return {
    rows: [...charged, discount].filter(([, amount]) => amount !== 0),
    total: summary.grandTotal,
    vat: summary.vatTotal,
  }
}

function creditedSums(lines: OrderLine[]) {
  const total = sumOf(lines, 'price')
  return { rows: [], total, vat: roundToSatang(total - sumOf(lines, 'priceExVAT')) }
}

function drawDocument(world: World, order: Order, type: DocumentType, language: Language) {
  const head = headOf(order, type)
  if (!head) return undefined
  const texts = words[language]
  const customer = world.customers.find(({ record }) => record.user_id === order.buyerId)?.record
  const isCredit = type === 'creditNote'
  const lines = isCredit ? missingLines(order) : order.skus
  const { rows, total, vat } = isCredit ? creditedSums(lines) : sumsOf(order, language)

  const row = (name: string, value: string) =>
    html`<div class="row"><span class="side">${name}</span><span>${value}</span></div>`
  return html`<main style="max-width: 720px">
    <section>
      <h2>${texts.seller}</h2>
      ${row(texts.number, head.number)}
      ${row(texts.date, getFormatDate(head.date, language, language === 'th' ? 'D MMM BBBB' : 'D MMM YYYY'))}
      ${row(texts.customer, customer?.tax_info.name || customer?.shop_name || '')}
      ${customer?.tax_info.id && row(texts.taxId, customer.tax_info.id)}
      <p><span class="side">${texts.deliverTo}</span><br />${order.buyer.shippingAddress}</p>
    </section>
    <section>
      ${lines.map(
        ({ nameLanguage, sellingSizeLanguage, sellingUnitNameLanguage, quantity, price }) =>
          html`<div class="row">
            <span
              >${nameLanguage[language]}<br /><span class="side"
                >${sellingSizeLanguage[language]} · ${quantity} ${sellingUnitNameLanguage[language]}
                × ${priceFormat(price)}</span
              ></span
            >
            <span>${priceFormat(price * quantity)}</span>
          </div>`,
      )}
    </section>
    <section>
      ${rows.map(([name, amount]) => row(name, priceFormat(amount)))}
      <div class="${rows.length > 0 ? 'row line' : 'row'}">
        <h2>${isCredit ? texts.credited : texts.total}</h2>
        <span class="sum">${priceFormat(total)}</span>
      </div>
      ${row(texts.vat, priceFormat(vat))}
    </section>
  </main>`
}

/**
 * Documents open in the system's browser, where nobody is signed in. The secret key in their
 * address gives access.
 */
export function documentRoutes(app: BackEndApp, world: World) {
  webPage(app, 'GET', 'documents/:key/:type', (c, language) => {
    const { key, type = '' } = c.req.param()
    const order = world.orders.find(({ documentKey }) => documentKey === key)
    if (!order || !isDocumentType(type)) return c.notFound()
    const body = drawDocument(world, order, type, language)
    return body ? c.html(drawPage({ language, title: titles[type][language], body })) : c.notFound()
  })

  app.get('/api/billing/receipts', (c) => {
    const order = ordersOf(world, signedIn(c)).find(
      (each) => String(invoiceOf(each).id) === c.req.query('inv-id'),
    )
    const receipt = order && headOf(order, 'receipt')
    const receipts = receipt
      ? [{ number: receipt.number, link: documentAddress(c, order.documentKey, 'receipt') }]
      : []
    return c.json({ is_success: true, receipts })
  })
}

const isDocumentType = (type: string): type is DocumentType => Object.hasOwn(titles, type)
