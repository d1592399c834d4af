import { fontFace } from './fonts'

const signature =
  '<path d="M0 12c8-16 14-16 10 0s6-10 12-6 2 10 10 2 8 4 16-2 10 2 18-4" fill="none" stroke="#1D5C9C" stroke-width="2.5" stroke-linecap="round"/>'

/** Grey lines that stand for words. */
const lines = (x: number, y: number, ...widths: number[]) =>
  widths
    .map(
      (width, index) =>
        `<rect x="${x}" y="${y + index * 15}" width="${width}" height="6" rx="3" fill="#C9CED2"/>`,
    )
    .join('')

const words = (text: string, x: number, y: number, size: number, colour = '#26292C') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="700" fill="${colour}" text-anchor="middle">${text}</text>`

const sample = (height: number, ground: string, body: string) => async () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="${height * 2}" viewBox="0 0 360 ${height}">
    ${fontFace(700)}<style>text { font-family: 'Noto Sans Thai' }</style>
    <rect width="360" height="${height}" rx="12" fill="${ground}"/>${body}</svg>`

const storeFront = `<rect x="50" y="70" width="260" height="176" fill="#fff"/>
  <rect x="50" y="44" width="260" height="44" rx="6" fill="#008065"/>${words('ครัวบ้านริมคลอง', 180, 74, 22, '#fff')}
  ${Array.from({ length: 10 }, (_, index) => `<path d="M${50 + index * 26} 88h26v18a13 13 0 0 1-26 0z" fill="${index % 2 ? '#fff' : '#F59A6C'}" stroke="#F4CBA4"/>`).join('')}
  <rect x="72" y="138" width="96" height="66" rx="4" fill="#CDE6EE"/><rect x="196" y="138" width="88" height="108" rx="4" fill="#8A5200"/>
  <rect x="206" y="148" width="68" height="56" rx="3" fill="#CDE6EE"/><circle cx="270" cy="222" r="4" fill="#FCE6B8"/>
  <rect x="20" y="246" width="320" height="5" rx="2" fill="#9CA2A7"/>`

const idCard = `<rect x="28" y="20" width="304" height="160" rx="14" fill="#fff" stroke="#A9CFDB" stroke-width="2"/>
  <path d="M28 34a14 14 0 0 1 14-14h276a14 14 0 0 1 14 14v14H28z" fill="#CDE6EE"/>${words('บัตรประจำตัวประชาชน', 180, 41, 14)}
  <rect x="48" y="64" width="40" height="30" rx="5" fill="#E8C66B"/>${lines(104, 66, 118, 96, 108, 74)}
  <rect x="246" y="62" width="66" height="82" rx="4" fill="#E9ECEE"/><circle cx="279" cy="92" r="14" fill="#9CA2A7"/>
  <path d="M254 144c0-34 50-34 50 0z" fill="#9CA2A7"/><g transform="translate(104 142)">${signature}</g>`

const certificate = (title: string, colour: string) => `
  <rect x="66" y="16" width="228" height="222" fill="#fff" stroke="#C9CED2"/>
  <circle cx="180" cy="46" r="15" fill="${colour}"/><path d="m173 46 5 5 9-10" fill="none" stroke="#fff" stroke-width="3"/>
  ${words(title, 180, 84, 14)}${lines(88, 100, 184, 184, 160, 184, 96)}
  <g transform="translate(196 196)">${signature}</g><circle cx="112" cy="202" r="18" fill="none" stroke="#C8281E" stroke-width="2.5" opacity=".7"/>`

/** What a document should look like, by its name on the image server. */
export const sampleDocuments: Record<string, () => Promise<string>> = {
  'shared/alerts/kyc-mock-front-store': sample(270, '#E4F2F6', storeFront),
  'shared/alerts/kyc-mock-id-card': sample(200, '#EAF3FB', idCard),
  'shared/alerts/kyc-mock-company-info': sample(
    254,
    '#F4F6F7',
    certificate('หนังสือรับรองบริษัท', '#8A5200'),
  ),
  'shared/alerts/kyc-mock-vat-20': sample(254, '#F4F6F7', certificate('ภ.พ.20', '#1D5C9C')),
}
