/** Prints a row of the table of `npm run bench`. A row without a `limit` is only for comparison. */
export function row(what: string, measured: string, limit = '') {
  process.stdout.write(`${what.padEnd(34)} ${measured.padEnd(46)} ${limit}`.trimEnd() + '\n')
}
