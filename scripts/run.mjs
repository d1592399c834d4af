import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { text } from 'node:stream/consumers'

const shell = process.platform === 'win32'

/** Runs one step of a longer command and ends the whole with its exit code when it fails. */
export function run(title, command, args) {
  console.log(`\n== ${title}`)
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell })
  if (status !== 0) {
    console.error(`${title}: failed`)
    process.exit(status ?? 1)
  }
}

/**
 * Runs steps side by side. The first one prints as it goes; what the others print follows when all
 * have ended.
 */
export async function runTogether(steps) {
  const running = steps.map(async ([title, command, args], place) => {
    const output = place === 0 ? 'inherit' : 'pipe'
    const child = spawn(command, args, { stdio: ['inherit', output, output], shell })
    const outputs = [child.stdout, child.stderr].map((stream) => stream && text(stream))
    const [status] = await once(child, 'close')
    return { title, status, words: (await Promise.all(outputs)).join('') }
  })
  for (const { title, status, words } of await Promise.all(running)) {
    console.log(`\n== ${title}: ${status === 0 ? 'passed' : 'failed'}`)
    if (words) console.log(words)
    if (status !== 0) process.exitCode = 1
  }
}
