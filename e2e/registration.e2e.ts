import assert from 'node:assert/strict'
import { describe } from 'node:test'
import type { Page } from 'playwright-core'

import type { World } from '../backend/world'
import { newDevice } from './browser'
import { leaveApp, reopenApp, requestsUnderWay } from './closedApp'
import { accountsOf, newcomer, register, type Newcomer, type NewcomerKind } from './newcomer'
import { Setback } from './persistentShopper'
import { attentive } from './reach'
import {
  addFromCategory,
  arrive,
  buttons,
  checkOut,
  newShopper,
  type Shopper,
  type Step,
} from './shopper'
import { run } from './stage'

const categories = { th: 'เนื้อสัตว์', en: 'Meat' }

/** Checks that neither the console nor the registration log holds a password, a code or a token. */
function assertNoSecrets(consoleLines: string[], { registrationLog }: World, person: Newcomer) {
  const written = [...consoleLines, JSON.stringify(registrationLog)].join('\n')
  assert.ok(registrationLog.length > 0)
  for (const secret of [person.password, '"otp', 'token']) {
    assert.ok(!written.includes(secret), `${secret} is written down`)
  }
}

function listenToConsole(page: Page) {
  const lines: string[] = []
  page.on('console', (message) => lines.push(message.text()))
  return lines
}

describe('a newcomer registers and buys', { concurrency: true }, () => {
  for (const kind of ['restaurant', 'invited', 'household'] as NewcomerKind[]) {
    for (const language of ['th', 'en'] as const) {
      run(`a new ${kind} in ${language}`, async ({ backEnd: { world, url }, browser }) => {
        const person = newcomer(kind)
        const device = await newDevice(browser, { language })
        const shopper = attentive(newShopper(await device.newPage(), language))
        const consoleLines = listenToConsole(shopper.page)
        await arrive(shopper, url, language)
        await register(shopper, person, world)

        await addFromCategory(shopper, categories[language])
        await checkOut(shopper)
        const place = language === 'th' ? /ลุมพินี, ปทุมวัน/ : /Lumphini, Pathum Wan/
        await shopper.page.getByText(place).waitFor()
        assert.equal(accountsOf(world, person).length, 1)
        assertNoSecrets(consoleLines, world, person)
      })
    }
  }
})

/** Presses again after each error message, until the result shows. */
const insisting =
  ({ page }: Shopper): Step =>
  async (name, press, result) => {
    const alert = page.getByRole('dialog').getByRole('button').last()
    // Only the check of the e-mail address shows a lost answer beside its field, not in a dialog.
    const refusedField = page.getByText('กรุุณาลองใหม่อีกครั้ง')
    for (let attempt = 0; attempt < 5; attempt += 1) {
      await press()
      await result.or(alert).or(refusedField).first().waitFor()
      if (await alert.isVisible()) {
        await alert.click()
        await alert.waitFor({ state: 'detached' })
      } else if (await result.isVisible()) {
        return
      }
    }
    throw new Error(`"${name}" never succeeds`)
  }

/** Starts the registration again after each `Setback`, until the market shows. */
async function registerAllTheSame(shopper: Shopper, person: Newcomer, world: World) {
  for (let attempts = 0; attempts < 20; attempts += 1) {
    const { marketTab, login } = buttons(shopper)
    await marketTab.or(login).first().waitFor()
    if (await marketTab.isVisible()) return
    try {
      await register(shopper, person, world)
    } catch (error) {
      if (!(error instanceof Setback)) throw error
    }
  }
  throw new Error('The registration never ends')
}

describe('a registration makes one account', { concurrency: true }, () => {
  run('when every answer is lost once', async ({ backEnd: { world, url }, browser }) => {
    const person = { ...newcomer('restaurant'), isPlaceUnknown: true }
    const device = await newDevice(browser, { language: 'en' })
    device.setDefaultTimeout(20_000)
    const shopper = newShopper(await device.newPage(), 'en')
    await arrive(shopper, url, 'en')

    const lost = new Set<string>()
    const isForService = ({ pathname }: URL) => /^\/(baseapi|crm|oms|maps)\//.test(pathname)
    await device.route(isForService, async (route) => {
      const { pathname } = new URL(route.request().url())
      if (lost.has(pathname)) return route.fallback()
      lost.add(pathname)
      await route.fetch()
      await route.abort('connectionreset')
    })
    shopper.step = insisting(shopper)
    await register(shopper, person, world)
    assert.ok(lost.has('/baseapi/Users/RegisterTessel'))
    assert.equal(accountsOf(world, person).length, 1)
  })

  run(
    'when the app is closed and opened again at every step',
    async ({ backEnd: { world, url }, browser }) => {
      const person = newcomer('household')
      const device = await newDevice(browser, { language: 'en' })
      device.setDefaultTimeout(20_000)
      const requests = requestsUnderWay(device)
      const shopper = newShopper(await device.newPage(), 'en')
      await arrive(shopper, url, 'en')

      const steps = new Set<string>()
      shopper.step = async (name, press, result) => {
        await press()
        if (steps.has(name)) return result.waitFor()
        steps.add(name)
        await leaveApp(shopper.page, requests)
        await reopenApp(shopper)
        throw new Setback(`closed at "${name}"`)
      }
      await registerAllTheSame(shopper, person, world)
      assert.equal(accountsOf(world, person).length, 1)
    },
  )
})
