import { readFile } from 'node:fs/promises'
import path from 'node:path'
import sharp from 'sharp'

import type { BackEndApp, BackEndContext } from './app'
import { drawCardBrand } from './drawings/cardBrands'
import { sampleDocuments } from './drawings/documents'
import { notices } from './drawings/notices'

const folder = path.join(__dirname, 'pictures')

/** Where the image server keeps a picture: `products/pork`, `banners/fruit-week-th`. */
export function pictureAddress(c: BackEndContext, name: string) {
  return `${new URL(c.req.url).origin}/cdn/morvella/image/upload/v1666067385/oms/${name}.png`
}

/**
 * Pictures that the app's own screens ask for: their id on the image server, and their file in
 * `pictures`.
 */
const sharedPictures: Record<string, string> = {
  'shared/fallback': 'state-cart-empty',
  'shared/alerts/error-default': 'state-error',
  'shared/alerts/payment-success': 'state-payment-success',
  'shared/alerts/payment-fail': 'state-payment-fail',
  'shared/alerts/payment-timeout': 'state-payment-timeout',
  'shared/alerts/payment-duplicate': 'state-payment-duplicate',
  'shared/alerts/payment-pending': 'state-payment-pending',
  'shared/alerts/payment-system-error': 'state-error',
  'shared/alerts/coin-join': 'coins/join',
  'shared/alerts/coin-received': 'coins/received',
  'shared/alerts/coin-ended': 'coins/ended',
}

/** The pages that explain the coin campaign, in both languages. */
for (const language of ['TH', 'EN']) {
  const folder = `shared/t-and-c/coin-experiment/${language}/app_coins_`
  const sheets = {
    [`${language}1`]: 'steps',
    [`${language}2`]: 'rules',
    [`tier1_${language}`]: 'bronze',
    [`tier2_${language}`]: 'silver',
    [`tier3_${language}`]: 'gold',
  }
  for (const [name, sheet] of Object.entries(sheets)) {
    sharedPictures[folder + name] = `coins/${sheet}-${language.toLowerCase()}`
  }
}

/** Pictures of the older categories, in the order of their ids: 1, 2 and so on. */
const categoryPictures = ['kale', 'mango', 'pork', 'shrimp', 'egg', 'rice', 'wine']

const firstOrderFile = (id: string) => `missions/${path.basename(id).replaceAll('_', '-')}`

/** The file in `pictures` for an id of the image server, whose folders have other names. */
const fileOf = (id: string) =>
  (sharedPictures[id] ?? id)
    .replace(/^products\//, '')
    .replace(/^shared\/badges\/national-flags\//, 'flags/')
    .replace(/^shared\/badges\//, 'badges/')
    .replace(/^shared\/t-and-c\/first-dollar-campaign\/.*/, firstOrderFile)
    .replace(/^shared\/registration\//, 'registration/')
    .replace(/^shared\/mission-program\/(calculate-cashback\/)?/, 'missions/')

/**
 * Reads a finished picture: files in a subfolder are WebP, the others PNG. Pictures with words are
 * finished ones because a browser takes ten times as long to show an SVG with words.
 */
function readPicture(name: string) {
  if (!/^([a-z]+\/)?[a-z0-9-]+$/.test(name)) return undefined
  const file = path.join(folder, `${name}.${name.includes('/') ? 'webp' : 'png'}`)
  return readFile(file).catch(() => undefined)
}

const typeOf = (picture: Buffer) =>
  picture.toString('latin1', 8, 12) === 'WEBP' ? 'image/webp' : 'image/png'

async function drawingOf(id: string) {
  const known = notices[id] ?? sampleDocuments[id]
  if (known) return known()
  const [, brand] = /^shared\/icons\/([a-z]+)$/.exec(id) ?? []
  return brand ? drawCardBrand(brand) : undefined
}

/**
 * The image server. An address may hold a transformation and a version. Of the transformations,
 * only grey is carried out: sizes and formats are left to whoever shows the picture.
 */
export function imageRoutes(app: BackEndApp) {
  app.get('/cdn/:cloud/image/upload/*', async (c) => {
    const [, transformation, id] =
      /\/upload\/(.*?)oms\/([^.]+)/.exec(decodeURIComponent(c.req.path)) ?? []
    if (!id) return c.notFound()
    c.header('Cache-Control', 'public, max-age=3600')

    const picture = await readPicture(fileOf(id))
    if (picture) {
      const isGrey = transformation.includes('e_grayscale')
      const shown = isGrey ? await sharp(picture).greyscale().toBuffer() : picture
      return c.body(new Uint8Array(shown), 200, { 'Content-Type': typeOf(shown) })
    }
    const drawing = await drawingOf(id)
    return drawing ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound()
  })

  app.get('/upload/categories/:file', async (c) => {
    const id = Number.parseInt(c.req.param('file'), 10)
    const picture = await readPicture(categoryPictures[id - 1] ?? '')
    if (!picture) return c.notFound()
    return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/png' })
  })
}
