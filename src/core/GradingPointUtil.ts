/** What the app knows of the points programme itself; everything else is in the customer's record. */
export class GradingPointUtil {
  /** The grades count down to 1. */
  static isMaxGrade(gradingId: number) {
    return gradingId === 1
  }

  /** Every full 500 baht earn a point. */
  static calPoint(amount?: number, extra = 0) {
    return amount ? Math.floor((amount + extra) / 500) : 0
  }
}
