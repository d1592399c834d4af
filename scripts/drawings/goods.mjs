/**
 * Goods that the emoji package lacks, drawn in its style: soft gradients, no outlines. Each piece
 * stands in a square of 32. A picture defines its piece only once, so every gradient can have the
 * same id.
 */

const ground = (from, to) =>
  `<linearGradient id="ground" x1="0.2" y1="0" x2="0.7" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

const shape = (path, fill = 'url(#ground)') => `<path d="${path}" fill="${fill}"/>`
const line = (path, colour, width = 1, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}"/>`

export const leaf = (light, dark, vein = dark) =>
  ground(light, dark) +
  shape('M16 31C4 25 4 11 16 1c12 10 12 24 0 30Z') +
  line('M16 31V8M16 16l5-4M16 16l-5-4M16 22l6-5M16 22l-6-5', vein, 1, 0.7)

export const shoot = (light, dark) =>
  ground(light, dark) +
  line('M16 31V9', '#A9D36B', 2.4) +
  shape('M16 13C12 8 13 3 16 0c3 3 4 8 0 13Z') +
  shape('M16 19C9 18 5 13 4 7c7 1 11 5 12 12Z') +
  shape('M16 19c7-1 11-6 12-12-7 1-11 5-12 12Z') +
  shape('M16 26c-5 0-9-3-11-7 6 0 10 2 11 7Z') +
  shape('M16 26c5 0 9-3 11-7-6 0-10 2-11 7Z')

/** Long and thin, such as spring onions: the upper and the lower colour. */
export const stalk = (upper, lower) =>
  `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0.45" stop-color="${upper}"/><stop offset="0.85" stop-color="${lower}"/></linearGradient>` +
  shape('M13 29C14 19 13 9 10 1l3-1c2 4 3 8 3 12 0-4 1-8 3-12l3 1c-3 8-4 18-3 28-1 3-5 3-6 0Z') +
  line('M16 13v15', '#fff', 0.8, 0.5)

export const cabbage = (light, dark) =>
  ground(light, dark) +
  `<circle cx="16" cy="16.5" r="15" fill="url(#ground)"/>` +
  shape('M16 31.5C6 31 0 22 2 11c9 0 14 8 14 20.5Z', light) +
  shape('M16 31.5C26 31 32 22 30 11c-9 0-14 8-14 20.5Z', light) +
  line(
    'M16 30C15 22 11 17 5 14M11 19l-6 1M14 24l-7 2M16 30c1-8 5-13 11-16M21 19l6 1M18 24l7 2',
    '#fff',
    1,
    0.8,
  ) +
  line('M16 17V4M16 9l4-3M16 9l-4-3', '#fff', 1, 0.6)

export const napa = () =>
  `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#9CCB4F"/><stop offset="0.4" stop-color="#D3E89B"/><stop offset="0.8" stop-color="#FAFBEF"/></linearGradient>` +
  shape('M14 31C7 30 5 22 5 14c0-6 2-10 5-12 3 2 8 12 8 20Z') +
  shape('M18 31c7-1 9-9 9-17 0-6-2-10-5-12-3 2-8 12-8 20Z') +
  shape('M16 31c-6 0-7-9-7-16 0-8 3-14 7-14s7 6 7 14c0 7-1 16-7 16Z') +
  line('M16 29V8M16 14l4-4M16 14l-4-4M16 19l5-5M16 19l-5-5', '#fff', 1.2, 0.9)

export const bottle = (light, dark, cap, label = '#FFF6E0') =>
  ground(light, dark) +
  shape('M13 4h6v5c0 3 5 4 5 9v10a3 3 0 0 1-3 3H11a3 3 0 0 1-3-3V18c0-5 5-6 5-9Z') +
  `<rect x="12.5" y="0.5" width="7" height="4" rx="1" fill="${cap}"/>` +
  `<rect x="8" y="18" width="16" height="8" fill="${label}"/><rect x="11" y="20.5" width="10" height="1.2" fill="${cap}"/><rect x="12.5" y="23" width="7" height="1" fill="${cap}" opacity="0.6"/>` +
  line('M11 17c0-3 3-4 3.5-7', '#fff', 1.2, 0.5)

export const carton = (light, dark, band) =>
  ground(light, dark) +
  shape('M7 10l4-7h10l4 7v19a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2Z') +
  `<rect x="10.5" y="1" width="11" height="3" rx="0.8" fill="${band}"/><rect x="7" y="17" width="18" height="8" fill="${band}"/>` +
  line('M7 10h18', '#26292C', 0.7, 0.15) +
  line('M11 21h10', '#fff', 1.4, 0.9)

export const tub = (light, dark, lid) =>
  ground(light, dark) +
  shape('M5 9h22l-2.5 20a2 2 0 0 1-2 2H9.5a2 2 0 0 1-2-2Z') +
  `<rect x="3.5" y="6" width="25" height="4.5" rx="1.5" fill="${lid}"/>` +
  shape('M16 26c-4-1-5-5-4-8 3 0 5 3 4 8Zm0 0c4-1 5-5 4-8-3 0-5 3-4 8Z', lid)

export const sack = (light, dark, band) =>
  ground(light, dark) +
  shape(
    'M7 7c-1-2-2-4-1-6 6 1.5 14 1.5 20 0 1 2 0 4-1 6 3 7 4 16 2 23-7 1.5-15 1.5-22 0C3 23 4 14 7 7Z',
  ) +
  line('M7.5 7c5 1 12 1 17 0', band, 1.6) +
  `<circle cx="16" cy="19" r="5.5" fill="${band}"/>` +
  line('M16 22.5v-6M16 19l2-2M16 19l-2-2', '#fff', 1.2)

/** A boneless piece, with the lines of its fat. */
export const fillet = (light, dark, fat) =>
  ground(light, dark) +
  shape('M1.5 22C2 12 15 4 28 6c4 1 3 8 0 13-4 7-12 10-19 10-4 0-7.5-3-7.5-7Z') +
  line('M8 27c-1-5 1-9 4-12M14 27c0-6 2-11 6-15M20 24c1-5 3-9 6-12', fat, 1.4, 0.75)

/** Layers of meat and fat under the rind. */
export const belly = () =>
  ground('#F9B3A0', '#E9755F') +
  shape('M3 12 9 5h20l-3 7Z', '#F8C9AE') +
  shape('M26 12l3-7v15l-3 7Z', '#D98B6C') +
  `<rect x="3" y="12" width="23" height="15" rx="1" fill="url(#ground)"/>` +
  line(
    'M3.7 16.5c5-1.5 9 1.5 14 0 3-1 6-.5 7.6 0M3.7 21.5c5-1.5 9 1.5 14 0 3-1 6-.5 7.6 0',
    '#FFF1E6',
    2.2,
  ) +
  `<rect x="3" y="25" width="23" height="3" rx="1" fill="#E3A877"/>`

/** A heap of what is minced or grated. */
export function heap(light, dark) {
  const rows = [
    [27, 4, 28, 6],
    [22.5, 7, 25, 5],
    [18, 10, 22, 4],
    [13.5, 13.5, 18.5, 2],
  ]
  const strands = rows.flatMap(([y, from, to, count]) =>
    Array.from({ length: count }, (_, index) => {
      const x = from + ((to - from) * index) / (count - 1)
      return `<path d="M${x - 2.5} ${y + (index % 2)}q2.5-3 5 0" fill="none" stroke="${index % 2 ? light : dark}" stroke-width="4" stroke-linecap="round"/>`
    }),
  )
  return shape('M2 29C4 19 10 11 16 11s12 8 14 18c-6 2.5-22 2.5-28 0Z', dark) + strands.join('')
}

/** Ribs that stand out of their meat. */
export const rack = (light, dark) =>
  ground(light, dark) +
  line('M6 16 5 4M12 15 11.5 3M18 15V3M24 16l.500-12', '#E9D5BA', 2.8) +
  shape('M2 18c0-5 5-6 14-6s14 1 14 6v7c0 4-5 5-14 5S2 29 2 25Z') +
  line('M9 16v11M15 16v12M21 16v11', '#FFE4D6', 1.2, 0.7)

/** A whole bird, ready for the oven. */
export const bird = (light, dark) =>
  ground(light, dark) +
  line('M25 12l4-6', '#E9D5BA', 2.4) +
  shape('M2 21C2 12 9 7 17 8c8 0 13 6 13 13 0 6-6 9-14 9S2 27 2 21Z') +
  shape('M14 24c0-7 5-13 12-14 3 6 1 14-5 16-3 1-7 1-7-2Z', light) +
  shape('M5 20c2-4 6-5 9-3 0 4-5 7-9 3Z', light) +
  line('M17 23c1-4 3-7 6-9', '#fff', 1.4, 0.6)

/** Round slices with a rim. */
export const slice = (light, dark, rim) =>
  `<circle cx="16" cy="17" r="14" fill="${rim}"/>` +
  ground(light, dark) +
  `<circle cx="16" cy="17" r="12" fill="url(#ground)"/>` +
  line('M9 14c3-3 7-3 9-1M13 22c3 1 7 0 9-3', rim, 1.2, 0.7)

export const ring = (light, dark) =>
  ground(light, dark) +
  `<circle cx="16" cy="19" r="9" fill="none" stroke="url(#ground)" stroke-width="6"/>`

export const ball = (light, dark) =>
  `<radialGradient id="ground" cx="0.35" cy="0.3" r="0.8"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>` +
  `<circle cx="16" cy="18" r="13" fill="url(#ground)"/>`

export const clove = (light, dark) =>
  ground(light, dark) +
  shape('M16 31C6 30 5 20 16 2c11 18 10 28 0 29Z') +
  line('M12 25c-2-4 0-9 3-14', '#fff', 1.6, 0.7)

export const sheet = (light, dark) =>
  ground(light, dark) +
  shape('M3 20 16 12l13 8-13 9Z', dark) +
  shape('M3 17 16 9l13 8-13 9Z') +
  line('M7 17l9-5.5', '#fff', 1.2, 0.6)

export const sausage = (light, dark) =>
  ground(light, dark) +
  line('M7 25C8 15 15 8 25 7', 'url(#ground)', 9) +
  line('M6 20c2-6 6-11 12-14', '#fff', 1.4, 0.4)
