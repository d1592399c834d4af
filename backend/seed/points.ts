import type { UserGrading } from '../../src/state/auths'
import type { RedeemType } from '../../src/state/grading'
import type { Texts } from '../app'
import { DAY_MS } from '../time'

/** From the highest grade to the lowest, in which every customer begins. */
const grades = [
  { name: 'Platinum', points: 2000 },
  { name: 'Gold', points: 500 },
  { name: 'Silver', points: 0 },
]

export const firstGrade = grades.length

export const gradeName = (id: number) => grades[id - 1]?.name ?? ''

/** A customer's grade, from the points they have collected and those they can still spend. */
export function gradingOf(collected: number, spendable = collected): UserGrading {
  const id = grades.findIndex(({ points }) => collected >= points) + 1
  const next = grades[id - 2]
  const goal = next?.points ?? 0
  return {
    grading_id: id,
    grading_name: gradeName(id),
    grading_from_name: gradeName(id + 1),
    grading_to_name: next?.name ?? '',
    accum_point: collected,
    current_point: spendable,
    pending_point: 0,
    current_accum_point: collected,
    point_to_achieve: goal,
    level_unlock_value: Math.max(0, goal - collected),
    level_unlock_percent: next ? Math.floor((collected * 100) / goal) : 100,
    level_unlock_title: next ? `${gradeName(id)} → ${next.name}` : '',
    level_unlock_sub_title: next ? `→ ${next.name}` : '',
  }
}

/** What points can buy. */
export interface Reward {
  id: number
  type: RedeemType
  name: Texts
  remark: Texts
  /** The price in the lowest grade. Each higher grade saves a tenth. */
  points: number
  /** What a discount or credit is worth, in baht. */
  value?: number
  /** Name of the product picture of a gift. */
  picture?: string
  /** The lowest grade that can redeem the reward. */
  fromGrade?: number
  isSoldOut?: boolean
  endDate: string
}

export function rewards(now: number): Reward[] {
  const endDate = new Date(now + 60 * DAY_MS).toISOString()
  const onNextOrder = {
    th: 'ใช้ได้กับคำสั่งซื้อ 1 ครั้ง ภายใน 30 วัน',
    en: 'For one order within 30 days.',
  }
  const withNextDelivery = {
    th: 'เราจะส่งให้พร้อมคำสั่งซื้อครั้งถัดไป',
    en: 'Comes with your next delivery.',
  }
  return [
    {
      id: 1,
      type: 'promo',
      name: { th: 'ส่วนลด 50 บาท', en: '฿50 off' },
      remark: onNextOrder,
      points: 200,
      value: 50,
      endDate,
    },
    {
      id: 2,
      type: 'promo',
      name: { th: 'ส่วนลด 300 บาท', en: '฿300 off' },
      remark: onNextOrder,
      points: 1000,
      value: 300,
      endDate,
    },
    {
      id: 3,
      type: 'gift',
      name: { th: 'ข้าวหอมมะลิ 5 กก.', en: 'Jasmine rice, 5 kg' },
      remark: withNextDelivery,
      points: 700,
      picture: 'rice',
      endDate,
    },
    {
      id: 4,
      type: 'credit',
      name: { th: 'เครดิต 100 บาท', en: '฿100 credit' },
      remark: {
        th: 'ใช้ 400 คะแนน แล้วหักจากบิลครั้งถัดไป',
        en: 'Takes 400 points and comes off your next bill.',
      },
      points: 400,
      value: 100,
      endDate,
    },
    {
      id: 5,
      type: 'gift',
      name: { th: 'น้ำมันมะกอก 1 ลิตร', en: 'Olive oil, 1 litre' },
      remark: withNextDelivery,
      points: 900,
      picture: 'olive-oil',
      isSoldOut: true,
      endDate,
    },
    {
      id: 6,
      type: 'gift',
      name: { th: 'แซลมอนทั้งตัว', en: 'A whole salmon' },
      remark: withNextDelivery,
      points: 2500,
      picture: 'fish-salmon',
      fromGrade: 1,
      endDate,
    },
  ]
}
