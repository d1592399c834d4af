/** Replaces Thai digits with 0 to 9 and leaves the rest as it is. */
export const withPlainDigits = (text: string) =>
  text.replace(/[๐-๙]/g, (digit) => String('๐๑๒๓๔๕๖๗๘๙'.indexOf(digit)))

/** Only the digits of what was typed or pasted: "๐๘๑-234" gives "081234". */
export const digitsIn = (text: string) => withPlainDigits(text).replace(/\D/g, '')
