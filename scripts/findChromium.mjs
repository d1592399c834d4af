import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
]

/** Path of an installed Chromium; ends the command with advice when there is none. */
export function findChromium() {
  const finder = process.platform === 'win32' ? 'where' : 'which'
  const onPath = names
    .map((name) => spawnSync(finder, [name], { encoding: 'utf8' }).stdout?.split('\n')[0].trim())
    .find(Boolean)
  const found = process.env.CHROMIUM ?? onPath ?? places.find(existsSync)
  if (found) return found
  console.error(
    'No Chromium found. Install one ("apt-get install chromium", or Google Chrome), or name it in CHROMIUM=/path/to/chromium.',
  )
  process.exit(1)
}
