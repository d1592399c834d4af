import { startBackEnd } from '../../backend/server'
import { randomNumbers } from '../../backend/world'
import { credentialsOf } from '../../e2e/browser'
import { row } from './row'
import { memoryOf, openSlowly } from './slowBrowser'

const minutes = Number(process.env.MINUTES ?? 1)

/** Presses and scrolls at random, and prints how much memory the app uses. */
async function main() {
  const random = randomNumbers(Number(process.env.SEED ?? 1))
  const backEnd = await startBackEnd()
  const { browser, page, session } = await openSlowly({
    app: backEnd.url,
    language: 'en',
    as: credentialsOf(backEnd.world.customers[0]),
  })
  const { width, height } = page.viewportSize()!
  await page.getByRole('tab', { name: 'Market' }).waitFor()

  const memory: number[] = []
  for (let part = 0; part < 6; part += 1) {
    const endsAt = Date.now() + minutes * 10_000
    while (Date.now() < endsAt) {
      if (random() < 0.3) {
        await page.mouse.move(width / 2, height / 2)
        await page.mouse.wheel(0, (random() - 0.3) * 3000)
      } else {
        await page.mouse.click(random() * width, random() * height)
      }
      await page.waitForTimeout(200)
    }
    // Go back to the market from whatever screen the presses have opened.
    await page.evaluate(() => (location.hash = 'morvella://navigation/Market'))
    memory.push(await memoryOf(session))
  }
  row(`Memory in ${minutes} min of random use`, `${memory.join(' ')} MB`, 'steady')

  await browser.close()
  await backEnd.close()
}

void main()
