import { spawn } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { setTimeout } from 'node:timers/promises'
import { installPackages } from './install.mjs'

/** The first free port, beginning with `wished`. */
function freePort(wished) {
  return new Promise((resolve, reject) => {
    if (wished > 65535) return reject(new Error('No free port'))
    const probe = createServer()
    probe.once('error', () => resolve(freePort(wished + 1)))
    probe.listen(wished, () => probe.close(() => resolve(wished)))
  })
}

/**
 * The ids of the processes that started this one: npm, and on Linux a shell between them. The text
 * changes when one of them ends.
 */
function startedBy() {
  const shell = `/proc/${process.ppid}/status`
  const above = existsSync(shell) && readFileSync(shell, 'utf8').match(/^PPid:.*$/m)[0]
  return `${process.ppid} ${above}`
}

const starter = startedBy()
installPackages()
if (process.env.npm_lifecycle_event) {
  setInterval(() => startedBy() === starter || process.exit(), 500)
}

const backEndPort = await freePort(Number(process.env.BACK_END_PORT ?? 8787))
const appPort = await freePort(Number(process.env.PORT ?? 8081))

/** Runs another Node program. When one of the two ends, the other one ends, too. */
function runBeside(args, env) {
  const options = {
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, ...env },
  }
  const child = spawn(
    process.execPath,
    ['--import', './scripts/endWithParent.mjs', ...args],
    options,
  )
  child.on('exit', (code) => process.exit(code ?? 0))
}

/**
 * Waits until Expo has built the app, which it does at the first request. What is printed
 * afterwards is not lost among Expo's own messages.
 */
async function builtBy(address) {
  try {
    const page = await (await fetch(address)).text()
    const [, script = ''] = /<script src="([^"]+)"/.exec(page) ?? []
    await (await fetch(new URL(script, address))).arrayBuffer()
  } catch {
    // Expo has not started yet.
    await setTimeout(500)
    await builtBy(address)
  }
}

runBeside(['--import', 'tsx', 'backend/main.ts'], { BACK_END_PORT: String(backEndPort) })
runBeside(['node_modules/expo/bin/cli', 'start', '--web', '--port', String(appPort)], {
  EXPO_PUBLIC_BACK_END: `http://localhost:${backEndPort}`,
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  BROWSER: 'none',
})

const appAddress = `http://localhost:${appPort}`
await builtBy(appAddress)
console.log(`\nThe app    ${appAddress}\n`)
