import type { RedeemItem } from '../../src/state/grading'
import type { BackEndApp, Texts } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { pictureAddress } from '../images'
import { grantPromoCode } from '../promoCodes'
import type { Customer } from '../seed/customers'
import { firstGrade, gradeName, type Reward } from '../seed/points'
import type { World } from '../world'

const texts = {
  unknown: { th: 'ไม่พบรางวัลนี้', en: 'There is no such reward' },
  unavailable: { th: 'แลกรางวัลนี้ไม่ได้', en: 'This reward cannot be redeemed' },
  tooFewPoints: { th: 'คะแนนไม่พอ', en: 'Not enough points' },
  redeemed: { th: 'แลกคะแนนสำเร็จ', en: 'Points redeemed' },
}

/** Credit costs the same in each grade: the app shows no price, so `remark` names the points. */
const priceOf = ({ type, points }: Reward, grade: number) =>
  type === 'credit' ? points : Math.round(points * (1 - (firstGrade - grade) / 10))

const isLocked = ({ fromGrade = firstGrade }: Reward, grade: number) => grade > fromGrade

/** Points, and the rewards that they buy. */
export function pointRoutes(app: BackEndApp, world: World) {
  let redemptions = 0

  function handOver(customer: Customer, reward: Reward, quantity: number) {
    const value = (reward.value ?? 0) * quantity
    if (reward.type === 'credit') {
      customer.refundBalance += value
      customer.record.cn_balance = (customer.record.cn_balance ?? 0) + value
    } else if (reward.type === 'promo') {
      redemptions += 1
      grantPromoCode(world, customer, `points-${redemptions}`, 'POINT', {
        title: { th: `ส่วนลด ฿${value} จากคะแนน`, en: `฿${value} off for your points` },
        description: { th: `ลด ฿${value} จากการแลกคะแนน`, en: `฿${value} off for points redeemed` },
        discountType: 'FIXED',
        volume: value,
      })
    }
  }

  baseOperations(app, {
    'POST Grading/GetTransactions': forCustomers(() => success({ items: [] })),
    'POST Grading/GetCurrentUpdatePoint': forCustomers(({ customer }) =>
      success({ current_point: customer.record.grading.current_point }),
    ),
    'POST Grading/GetMasterRedeemPoints': forCustomers(({ c, customer, language }) => {
      const { grading_id } = customer.record.grading
      const itemOf = (reward: Reward): RedeemItem => ({
        redeem_item_id: reward.id,
        redeem_name: reward.name[language],
        redeem_type: reward.type,
        redeem_remark: reward.remark[language],
        redeem_image_url: reward.picture ? pictureAddress(c, `products/${reward.picture}`) : '',
        end_date: reward.endDate,
        is_locked: isLocked(reward, grading_id),
        is_disabled: reward.isSoldOut === true,
        current_grading: { grading_id, point_used: priceOf(reward, grading_id) },
        next_grading: {
          grading_name: gradeName(grading_id - 1),
          point_used: priceOf(reward, grading_id - 1),
        },
      })
      return success({ items: world.rewards.map(itemOf) })
    }),
    'POST Grading/ConverPointToPromo': forCustomers(({ customer, values, language }) => {
      const refuse = (reason: Texts) => refusal(reason[language])
      const reward = world.rewards.find(({ id }) => id === Number(values.redeem_item_id))
      const quantity = Number(values.redeem_qty)
      const { grading } = customer.record
      if (!reward) return refuse(texts.unknown)
      if (!Number.isInteger(quantity) || quantity < 1) return refuse(texts.unavailable)
      if (reward.isSoldOut || isLocked(reward, grading.grading_id)) return refuse(texts.unavailable)

      const points = priceOf(reward, grading.grading_id) * quantity
      if (grading.current_point < points) return refuse(texts.tooFewPoints)
      customer.record.grading = { ...grading, current_point: grading.current_point - points }
      handOver(customer, reward, quantity)
      return success({
        message_success: texts.redeemed[language],
        redeem_name: reward.name[language],
      })
    }),
  })
}
