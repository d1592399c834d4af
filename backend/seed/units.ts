import type { Texts } from '../app'

/** What products are sold in. A product record names its container in capitals: "PACK". */
export const containers = {
  pack: { th: 'แพ็ค', en: 'Pack' },
  bag: { th: 'ถุง', en: 'Bag' },
  box: { th: 'กล่อง', en: 'Box' },
  tray: { th: 'ถาด', en: 'Tray' },
  crate: { th: 'ลัง', en: 'Crate' },
  sack: { th: 'กระสอบ', en: 'Sack' },
  tin: { th: 'กระป๋อง', en: 'Tin' },
  jar: { th: 'กระปุก', en: 'Jar' },
  bottle: { th: 'ขวด', en: 'Bottle' },
  bunch: { th: 'กำ', en: 'Bunch' },
  piece: { th: 'ชิ้น', en: 'Piece' },
} satisfies Record<string, Texts>
export type Container = keyof typeof containers

/** How the content of a pack is measured. A product record counts in `unit`: 1 kg is 1000 GRAM. */
export const measures = {
  g: { name: { th: 'กรัม', en: 'g' }, unit: 'GRAM', factor: 1 },
  kg: { name: { th: 'กก.', en: 'kg' }, unit: 'GRAM', factor: 1000 },
  ml: { name: { th: 'มล.', en: 'ml' }, unit: 'MILLILITRE', factor: 1 },
  l: { name: { th: 'ลิตร', en: 'l' }, unit: 'MILLILITRE', factor: 1000 },
  pcs: { name: { th: 'ชิ้น', en: 'pcs' }, unit: 'PIECE_COUNT', factor: 1 },
  eggs: { name: { th: 'ฟอง', en: 'eggs' }, unit: 'EGG_COUNT', factor: 1 },
} satisfies Record<string, { name: Texts; unit: string; factor: number }>
export type Measure = keyof typeof measures

interface Unit {
  code: string
  name: Texts
  conversions: { minVolume: number; rate: number; targetUnit: { name: Texts } }[]
}

const thousand = (name: Texts) => [{ minVolume: 1000, rate: 0.001, targetUnit: { name } }]

export const units: Unit[] = [
  ...Object.entries(containers).map(([code, name]) => ({
    code: code.toUpperCase(),
    name: { th: name.th, en: name.en.toLowerCase() },
    conversions: [],
  })),
  { code: 'GRAM', name: measures.g.name, conversions: thousand(measures.kg.name) },
  { code: 'MILLILITRE', name: measures.ml.name, conversions: thousand(measures.l.name) },
  { code: 'PIECE_COUNT', name: measures.pcs.name, conversions: [] },
  { code: 'EGG_COUNT', name: measures.eggs.name, conversions: [] },
]
