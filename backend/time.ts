export const HOUR_MS = 3_600_000
export const DAY_MS = 24 * HOUR_MS
/** How far Thai clocks are ahead of UTC, all year round. */
export const THAI_TIME_MS = 7 * HOUR_MS
