/**
 * The rules of the points programme that the app itself knows. Grade and points are in the
 * customer's record.
 */
export class GradingPointUtil {
  /** Grades count down: 1 is the highest. */
  static isMaxGrade(gradingId: number) {
    return gradingId === 1
  }

  /** Every full 500 baht earn a point. */
  static calPoint(amount?: number, extra = 0) {
    return amount ? Math.floor((amount + extra) / 500) : 0
  }
}
