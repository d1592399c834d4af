import { installPackages } from './install.mjs'
import { runTogether } from './run.mjs'

installPackages()
await runTogether([
  ['Tests', 'npx', ['jest', ...process.argv.slice(2)]],
  ['Types', 'npx', ['tsc', '--noEmit']],
  ['Lint', 'npx', ['eslint', '.', '--max-warnings', '0']],
  ['Format', 'npx', ['prettier', '--check', '--cache', '--log-level', 'warn', '.']],
])
