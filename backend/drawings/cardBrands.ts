const letters = (text: string, x: number, colour: string, size: number) =>
  `<text x="${x}" y="27" text-anchor="middle" fill="${colour}" font-size="${size}" font-weight="700"
    font-style="italic" font-family="Arial, Helvetica, sans-serif">${text}</text>`

const stripe = (letter: string, x: number, colour: string) =>
  `<path d="M${x} 9q0-4 4-4h8v26q0 4-4 4h-8z" fill="${colour}"/>
  <text x="${x + 6}" y="25" text-anchor="middle" fill="#fff" font-size="13" font-weight="700"
    font-family="Arial, Helvetica, sans-serif">${letter}</text>`

/** Marks by which a customer knows the brand of a card. */
const brands: Record<string, string> = {
  visa: letters('VISA', 30, '#1A3C8F', 20),
  mastercard: `<circle cx="23" cy="20" r="12" fill="#E0231C"/><circle cx="37" cy="20" r="12" fill="#F59A1F"/>
    <path d="M30 10.3a12 12 0 0 1 0 19.4 12 12 0 0 1 0-19.4z" fill="#EE5F1E"/>`,
  jcb: stripe('J', 11, '#1A4FA0') + stripe('C', 24, '#C8281E') + stripe('B', 37, '#2F7D32'),
}

export function drawCardBrand(name: string) {
  const mark = brands[name]
  if (!mark) return undefined
  return `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="80" viewBox="0 0 60 40">
    <rect x=".5" y=".5" width="59" height="39" rx="5" fill="#fff" stroke="#DDE1E4"/>${mark}</svg>`
}
