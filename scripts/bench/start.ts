import { startBackEnd } from '../../backend/server'
import { en } from '../../src/strings/texts'
import { row } from './row'
import { openSlowly } from './slowBrowser'

const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`

/** How soon a guest sees the shop, and how much code that takes. */
async function main() {
  const backEnd = await startBackEnd()
  const { browser, page } = await openSlowly({ app: backEnd.url, language: 'en' })
  const login = page.getByRole('button', { name: en.login })
  const open = async () => {
    await page.reload({ waitUntil: 'commit' })
    await login.waitFor()
    return page.evaluate(() => Math.round(performance.now()))
  }
  const times = [await open(), await open(), await open()]
  row("Opening to a guest's welcome", `${Math.min(...times)} ms`)

  await page.coverage.startJSCoverage()
  await open()
  const scripts = await page.coverage.stopJSCoverage()
  const loaded = scripts.reduce((sum, { source = '' }) => sum + source.length, 0)
  // Ranges lie inside one another: the innermost one tells whether a piece of code has run.
  const ran = scripts.reduce((sum, { source = '', functions }) => {
    const hasRun = new Uint8Array(source.length)
    for (const { startOffset, endOffset, count } of functions.flatMap(({ ranges }) => ranges)) {
      hasRun.fill(count > 0 ? 1 : 0, startOffset, endOffset)
    }
    return sum + hasRun.reduce((places, place) => places + place, 0)
  }, 0)
  row('Its code, unpacked', `${kilobytes(loaded)} loaded, ${kilobytes(ran)} run`)

  await browser.close()
  await backEnd.close()
}

void main()
