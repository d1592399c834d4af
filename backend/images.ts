import { readFile } from 'node:fs/promises'
import path from 'node:path'
import type { BackEndApp, BackEndContext } from './app'
import { drawBadge } from './drawings/badges'
import { banners, drawBanner } from './drawings/banners'
import { drawFlag } from './drawings/flags'

const folder = path.join(__dirname, 'pictures')

/** Where the image server keeps a picture: `products/pork`, `banners/fruit-week-th`. */
export function pictureAddress(c: BackEndContext, name: string) {
  return `${new URL(c.req.url).origin}/cdn/morvella/image/upload/v1666067385/oms/${name}.png`
}

/** Pictures of the app itself that are one of the finished ones. */
const sharedPictures: Record<string, string> = {
  'shared/fallback': 'state-cart-empty',
  'shared/under-construction-th': 'state-offline',
  'shared/under-construction-en': 'state-offline',
  'shared/alerts/error-default': 'state-error',
  'shared/alerts/payment-success': 'state-payment-success',
  'shared/alerts/payment-fail': 'state-error',
  'shared/alerts/payment-timeout': 'state-error',
  'shared/alerts/payment-duplicate': 'state-error',
  'shared/alerts/payment-pending': 'state-offline',
  'shared/alerts/payment-system-error': 'state-error',
}

/** The older categories by their id. */
const categoryPictures = ['kale', 'mango', 'pork', 'shrimp', 'egg', 'rice', 'wine']

const readPicture = (name: string) =>
  /^[a-z-]+$/.test(name)
    ? readFile(path.join(folder, `${name}.png`)).catch(() => undefined)
    : undefined

/** A picture as data, for drawings that show it. */
export async function embeddedPicture(name: string) {
  const data = await readPicture(name)
  return data && `data:image/png;base64,${data.toString('base64')}`
}

function drawGrey(picture: Buffer) {
  const href = `data:image/png;base64,${picture.toString('base64')}`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 512 512">
    <filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>
    <image href="${href}" width="512" height="512" filter="url(#grey)"/></svg>`
}

async function drawingOf(id: string) {
  const [, badge] = /^shared\/badges\/([a-z-]+)$/.exec(id) ?? []
  if (badge) return drawBadge(badge)
  const [, country] = /^shared\/badges\/national-flags\/([a-z]{2})$/.exec(id) ?? []
  if (country) return drawFlag(country)
  const [, banner] = /^banners\/([a-z-]+)$/.exec(id) ?? []
  return banner && banners[banner] ? drawBanner(banners[banner], embeddedPicture) : undefined
}

/**
 * The image server. It knows addresses with or without a transformation and a version, and answers
 * with what it has: sizes and formats are left to whoever shows the picture. Only grey is obeyed.
 */
export function imageRoutes(app: BackEndApp) {
  app.get('/cdn/:cloud/image/upload/*', async (c) => {
    const [, transformation, id] =
      /\/upload\/(.*?)oms\/([^.]+)/.exec(decodeURIComponent(c.req.path)) ?? []
    if (!id) return c.notFound()
    c.header('Cache-Control', 'public, max-age=3600')

    const picture = await readPicture(sharedPictures[id] ?? id.replace(/^products\//, ''))
    if (picture && !transformation.includes('e_grayscale')) {
      return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/png' })
    }
    const drawing = picture ? drawGrey(picture) : await drawingOf(id)
    return drawing ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound()
  })

  app.get('/upload/categories/:file', async (c) => {
    const id = Number.parseInt(c.req.param('file'), 10)
    const picture = await readPicture(categoryPictures[id - 1] ?? '')
    if (!picture) return c.notFound()
    return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/png' })
  })
}
