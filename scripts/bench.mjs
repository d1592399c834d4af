import { findChromium } from './findChromium.mjs'
import { run } from './run.mjs'

const browser = { CHROMIUM: findChromium() }

run('Store', 'npx', ['jest', '--testMatch', '<rootDir>/src/**/*.bench.ts'])
run('App for the browser', 'node', ['scripts/bundle.mjs', 'web'])
run('Market home', 'npx', ['tsx', 'scripts/bench/market.ts'], browser)
run('Search', 'npx', ['tsx', 'scripts/bench/search.ts'], browser)
run('Cart', 'npx', ['tsx', 'scripts/bench/cart.ts'], browser)
