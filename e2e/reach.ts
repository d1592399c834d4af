import type { AxeResults, RunOptions } from 'axe-core'
import assert from 'node:assert/strict'
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page } from 'playwright-core'

import type { Shopper } from './shopper'

const source = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')

const options: RunOptions = {
  runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
  rules: { 'aria-dialog-name': { enabled: true } },
  resultTypes: ['violations'],
  // Pages in an `iframe` belong to the web platform, not to the app.
  iframes: false,
}

/** Leaves out dialogs that are closing. */
const everythingElse = { exclude: ['[aria-modal]:not([role])'] }

/** The accessibility errors of the present screen, one text for each element. */
export async function findBarriers(page: Page) {
  // Wait for animations, since half-faded texts have too little contrast. Not for spinners, which
  // never end, nor for hidden screens, whose animations stand still.
  await page.evaluate(() =>
    Promise.allSettled(
      document
        .getAnimations()
        .filter(({ effect }) => effect?.getTiming().iterations !== Infinity)
        .filter(({ effect }) => (effect as KeyframeEffect).target?.checkVisibility())
        .map(({ finished }) => finished),
    ),
  )
  await page.evaluate(source)
  const { violations } = await page.evaluate(
    ([where, how]) =>
      (globalThis as unknown as { axe: { run(...run: unknown[]): Promise<AxeResults> } }).axe.run(
        where,
        how,
      ),
    [everythingElse, options],
  )
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html.slice(0, 300)}\n  ${failureSummary}`),
  )
}

async function assertUsable(page: Page, moment: string) {
  const barriers = await findBarriers(page)
  assert.equal(barriers.length, 0, `${moment}:\n${barriers.join('\n')}`)
}

/** A shopper who checks the screen for accessibility errors after each step. */
export const attentive = (shopper: Shopper): Shopper => ({
  ...shopper,
  async step(name, press, result) {
    await shopper.step(name, press, result)
    await assertUsable(shopper.page, `after "${name}"`)
  },
})
