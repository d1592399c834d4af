import { spawn } from 'node:child_process'
import { createServer } from 'node:net'
import { installPackages } from './install.mjs'

/** The first free port from the wished one on. */
function freePort(wished) {
  return new Promise((resolve, reject) => {
    if (wished > 65535) return reject(new Error('No free port'))
    const probe = createServer()
    probe.once('error', () => resolve(freePort(wished + 1)))
    probe.listen(wished, () => probe.close(() => resolve(wished)))
  })
}

installPackages()
const backEndPort = await freePort(Number(process.env.BACK_END_PORT ?? 8787))
const appPort = await freePort(Number(process.env.PORT ?? 8081))
const backEndUrl = `http://localhost:${backEndPort}`

const children = [
  spawn('npx', ['tsx', 'backend/main.ts'], {
    stdio: 'inherit',
    env: {
      ...process.env,
      BACK_END_PORT: String(backEndPort),
      APP_URL: `http://localhost:${appPort}`,
    },
  }),
  spawn('npx', ['expo', 'start', '--web', '--port', String(appPort)], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_BACK_END: backEndUrl, BROWSER: 'none' },
  }),
]

const stop = (code) => {
  children.forEach((child) => child.kill())
  process.exit(code)
}
children.forEach((child) => child.on('exit', (code) => stop(code ?? 0)))
process.on('SIGINT', () => stop(0))
process.on('SIGTERM', () => stop(0))
