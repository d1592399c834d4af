import { numberWithCommaFormat } from '../../../core/money'
import type { Strings } from '../../../strings/texts'
import { CustomerType, UnitType, type MissionRecord } from './missionRequests'

export const isHousehold = ({ customerType }: MissionRecord) => customerType === CustomerType.B2C

/** The figures of a period as the programme's texts name them. */
export function missionFigures(mission: MissionRecord) {
  return {
    price: numberWithCommaFormat(mission.purchaseAmountTarget ?? 0),
    maxPrice: numberWithCommaFormat(mission.maxCapacity ?? 0),
    count: Number(mission.purchaseCountTarget ?? 0),
  }
}

/** "5%", or an amount in baht with the unit that the caller's text lacks. */
export function rewardText(
  { missionReward }: MissionRecord,
  { missionProgram }: Strings,
  baht = '',
) {
  const amount = missionReward?.amount ?? 0
  return missionReward?.unit === UnitType.PERCENTAGE
    ? `${amount}${missionProgram.unit.percentage}`
    : `${amount}${baht}`
}
