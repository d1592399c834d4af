const stripes = (colours: string[], upright = false) =>
  colours
    .map((colour, index) => {
      const start = (100 / colours.length) * index
      const size = 100 / colours.length
      return upright
        ? `<rect x="${start * 1.14}" width="${size * 1.14 + 0.5}" height="100" fill="${colour}"/>`
        : `<rect y="${start}" width="114" height="${size + 0.5}" fill="${colour}"/>`
    })
    .join('')

const nordicCross = (ground: string, ...bars: [string, number][]) =>
  `<rect width="114" height="100" fill="${ground}"/>${bars
    .map(
      ([colour, width]) =>
        `<path d="M42 0V100M0 50H114" stroke="${colour}" stroke-width="${width}"/>`,
    )
    .join('')}`

const flags: Record<string, string> = {
  th: stripes(['#A51931', '#F4F5F8', '#2D2A4A', '#2D2A4A', '#F4F5F8', '#A51931']),
  jp: '<rect width="114" height="100" fill="#FFF"/><circle cx="57" cy="50" r="30" fill="#BC002D"/>',
  fr: stripes(['#0055A4', '#FFFFFF', '#EF4135'], true),
  it: stripes(['#008C45', '#F4F5F0', '#CD212A'], true),
  es: stripes(['#AA151B', '#F1BF00', '#F1BF00', '#AA151B']),
  nl: stripes(['#AE1C28', '#FFFFFF', '#21468B']),
  dk: nordicCross('#C8102E', ['#FFFFFF', 14]),
  no: nordicCross('#BA0C2F', ['#FFFFFF', 24], ['#00205B', 12]),
  ar: `${stripes(['#6CACE4', '#FFFFFF', '#6CACE4'])}<circle cx="57" cy="50" r="9" fill="#FFB81C"/>`,
  pe: stripes(['#D91023', '#FFFFFF', '#D91023'], true),
}

/** A flag with soft corners, as it stands on a product's picture. */
export function drawFlag(country: string) {
  const flag = flags[country]
  return (
    flag &&
    `<svg xmlns="http://www.w3.org/2000/svg" width="114" height="100" viewBox="0 0 114 100">
    <clipPath id="corners"><rect width="114" height="100" rx="12"/></clipPath>
    <g clip-path="url(#corners)">${flag}</g>
    <rect x="1" y="1" width="112" height="98" rx="11" fill="none" stroke="#26292C" stroke-opacity="0.15" stroke-width="2"/></svg>`
  )
}
