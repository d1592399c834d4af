import { installPackages } from './install.mjs'
import { run } from './run.mjs'

installPackages()
run('Types', 'npx', ['tsc', '--noEmit'])
run('Lint', 'npx', ['eslint', '.', '--max-warnings', '0'])
run('Tests', 'npx', ['jest', ...process.argv.slice(2)])
