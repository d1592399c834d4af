import { rmSync } from 'node:fs'
import { installPackages } from './install.mjs'
import { run } from './run.mjs'

installPackages()
const platforms = process.argv.slice(2).length ? process.argv.slice(2) : ['android', 'ios', 'web']
for (const platform of platforms) {
  const folder = `dist/${platform}`
  rmSync(folder, { recursive: true, force: true })
  run(`Bundle for ${platform}`, 'npx', [
    'expo',
    'export',
    '--platform',
    platform,
    '--output-dir',
    folder,
  ])
}
