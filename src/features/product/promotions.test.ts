import { en } from '../../strings/texts'
import {
  completedRewardTexts,
  promotionRewards,
  promotionStatusMessage,
  type PromotionRecord,
  type PromotionReward,
} from './promotions'

const off50: PromotionReward = { type: 'DISCOUNT', discount: { type: 'FIXED', volume: 50 } }
const off10Percent: PromotionReward = {
  type: 'DISCOUNT',
  discount: { type: 'PERCENTAGE', volume: 10 },
}
const freeTomato: PromotionReward = { type: 'FREE_SKU', skus: [{ name: 'Tomato $&' }] }

it('names each reward of a completed promotion', () => {
  expect(completedRewardTexts([off50, freeTomato, off10Percent, {}], en)).toEqual([
    'Yay! You get discount ฿50',
    'Yay! You get free Tomato $&',
    'Yay! You get discount 10%',
  ])
  expect(completedRewardTexts([{ type: 'FREE_SKU' }, { type: 'DISCOUNT' }], en)).toEqual([
    'Yay! You get free -',
    'Yay! You get discount ',
  ])
})

const upsellMessage = { reward: '฿100', condition: 'when you buy 2 more' }

it.each<[string, PromotionRecord, string]>([
  ['completed', { status: 'COMPLETED', rewards: [off50, freeTomato] }, 'Yay! You get discount ฿50'],
  ['full', { status: 'FULL', rewards: [off50] }, en.promotionFullDescription],
  ['running', { status: 'ACTIVE', rewards: [off50], upsellMessage }, '฿100 when you buy 2 more'],
  [
    'of unknown status',
    { reward: freeTomato, upsellMessage },
    'Get ฿100 free!, when you buy 2 more',
  ],
  ['without any text', { status: 'INCOMPLETE' }, ''],
])('describes the status of a promotion that is %s', (_, promotion, message) => {
  expect(promotionStatusMessage(promotion, promotionRewards(promotion), en)).toBe(message)
})
