/** One line of the table that `npm run bench` prints; without a limit it is there to compare. */
export function row(what: string, measured: string, limit = '') {
  process.stdout.write(`${what.padEnd(34)} ${measured.padEnd(46)} ${limit}`.trimEnd() + '\n')
}
