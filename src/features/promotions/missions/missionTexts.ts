import { numberWithCommaFormat } from '../../../core/money'
import type { Strings } from '../../../strings/texts'
import { CustomerType, UnitType, type MissionRecord } from './missionRequests'

export const isHousehold = ({ customerType }: MissionRecord) => customerType === CustomerType.B2C

/** The numbers of a period, under the names that the texts of the programme use. */
export function missionFigures(mission: MissionRecord) {
  return {
    price: numberWithCommaFormat(mission.purchaseAmountTarget ?? 0),
    maxPrice: numberWithCommaFormat(mission.maxCapacity ?? 0),
    count: Number(mission.purchaseCountTarget ?? 0),
  }
}

/**
 * The reward as "5%" or as an amount in baht. `baht` is the unit, for texts that do not contain it
 * themselves.
 */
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
