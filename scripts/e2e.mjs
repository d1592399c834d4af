import { existsSync, mkdirSync, readdirSync, statSync } from 'node:fs'
import path from 'node:path'
import { run as runTests } from 'node:test'
import { spec } from 'node:test/reporters'
import { findChromium } from './findChromium.mjs'
import { installPackages } from './install.mjs'
import { run } from './run.mjs'

/**
 * Runs the whole app against the local back end: its build for browsers in Chromium, and its builds
 * for phones in Node. Parts of file names choose what runs: `npm run e2e purchase`.
 */

const sources = [
  'src',
  'assets',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
]

const changedAt = (file) => statSync(file).mtimeMs

function lastChange(file) {
  if (!statSync(file).isDirectory()) return changedAt(file)
  return Math.max(...readdirSync(file).map((name) => lastChange(path.join(file, name))))
}

installPackages()
findChromium()

const newest = Math.max(...sources.map(lastChange))
const isOld = (file) => !existsSync(file) || changedAt(file) < newest

if (isOld('dist/web/index.html')) run('The app for browsers', 'node', ['scripts/bundle.mjs', 'web'])

const wanted = process.argv.slice(2)
const isForPhones = !wanted.length || wanted.some((part) => 'phones.e2e.ts'.includes(part))
for (const system of isForPhones ? ['android', 'ios'] : []) {
  const file = `dist/phones/${system}.js`
  if (!isOld(file)) continue
  mkdirSync('dist/phones', { recursive: true })
  // Phones get the same code, compiled.
  const settings = ['--platform', system, '--entry-file', 'index.ts', '--bundle-output', file]
  const readable = ['--dev', 'false', '--minify', 'false']
  run(`The app for ${system}`, 'npx', ['expo', 'export:embed', ...settings, ...readable])
}

console.log('\n== Whole-app runs')
const files = readdirSync('e2e')
  .filter((name) => name.endsWith('.e2e.ts'))
  .filter((name) => !wanted.length || wanted.some((part) => name.includes(part)))
  .map((name) => path.resolve('e2e', name))

// Each test file runs in a process of its own, which needs tsx to read TypeScript.
process.env.NODE_OPTIONS = '--import tsx'
const counts = { passed: 0, failed: 0 }
const count = (outcome) => (result) => {
  if (result.details.type !== 'suite') counts[outcome] += 1
}
runTests({ files })
  .on('test:pass', count('passed'))
  .on('test:fail', count('failed'))
  .compose(new spec())
  .on('end', () => {
    console.log(`\n${counts.passed} passed, ${counts.failed} failed`)
    process.exitCode = counts.passed > 0 && counts.failed === 0 ? 0 : 1
  })
  .pipe(process.stdout)
