import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { execFileSync } from 'node:child_process'
import type { AddressInfo } from 'node:net'
import path from 'node:path'

import { framesOfScrolling, openSlowly } from './slowBrowser'

const folder = path.resolve('dist/empty')

/** Builds and serves an empty app, to compare ours with. */
export async function startEmptyApp() {
  execFileSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: path.join(__dirname, 'emptyApp'),
    shell: process.platform === 'win32',
  })
  const app = new Hono().get('*', serveStatic({ root: folder }))
  return new Promise<{ url: string; close: () => void }>((resolve) => {
    const server = serve({ fetch: app.fetch, port: 0 }, (address: AddressInfo) =>
      resolve({ url: `http://localhost:${address.port}`, close: () => server.close() }),
    )
  })
}

/**
 * The long frames of scrolling `BareList`, which has the simplest rows and is as long as our
 * longest list.
 */
export async function framesOfBareList(backEnd: string, scroll = framesOfScrolling) {
  const emptyApp = await startEmptyApp()
  const picture = `${backEnd}/cdn/morvella/image/upload/v1/oms/products/pork.png`
  const { browser, page } = await openSlowly({ app: `${emptyApp.url}/#${picture}` })
  await page.getByText('Row 0').waitFor()
  await page.waitForTimeout(1000)
  const frames = await scroll(page)
  await browser.close()
  emptyApp.close()
  return frames
}
