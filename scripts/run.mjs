import { spawnSync } from 'node:child_process'

/** Runs one step of a longer command and ends the whole with its exit code when it fails. */
export function run(title, command, args, env = {}) {
  console.log(`\n== ${title}`)
  const { status } = spawnSync(command, args, {
    stdio: 'inherit',
    shell: process.platform === 'win32',
    env: { ...process.env, ...env },
  })
  if (status !== 0) {
    console.error(`${title}: failed`)
    process.exit(status ?? 1)
  }
}
