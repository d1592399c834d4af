import { spawnSync } from 'node:child_process'
import { findChromium } from './findChromium.mjs'
import { installPackages } from './install.mjs'

/**
 * Prints a table of measurements, taken in a browser whose processor is slowed four times. Parts of
 * file names choose some: `npm run bench search`. `MINUTES=10 npm run bench memory` takes longer.
 */

/** Runs a command and shows the rows that it prints. Its errors are shown only when it fails. */
function measure(command, args, { isShown = true } = {}) {
  const { status, stdout, stderr } = spawnSync(command, args, {
    stdio: ['ignore', isShown ? 'inherit' : 'pipe', 'pipe'],
    encoding: 'utf8',
    maxBuffer: 1e8,
    shell: process.platform === 'win32',
    env: { ...process.env, CHROMIUM: findChromium() },
  })
  if (status === 0) return
  console.error(`${stdout ?? ''}${stderr}`)
  process.exit(status ?? 1)
}

installPackages()
console.log('Building the app …\n')
measure('node', ['scripts/bundle.mjs'], { isShown: false })

const wanted = process.argv.slice(2)
const isWanted = (name) => !wanted.length || wanted.some((part) => name.includes(part))
const parts = ['bundles', 'start', 'market', 'search', 'cart', 'reorder', 'presses', 'memory']
for (const part of parts.filter(isWanted)) measure('npx', ['tsx', `scripts/bench/${part}.ts`])
if (isWanted('store')) {
  measure('npx', ['jest', '--testMatch', '<rootDir>/src/**/*.bench.ts'])
}
