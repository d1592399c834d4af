import { run } from './run.mjs'

run('Store', 'npx', ['jest', '--testMatch', '<rootDir>/src/**/*.bench.ts'])
