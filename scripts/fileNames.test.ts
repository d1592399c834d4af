import { execFileSync } from 'node:child_process'

/** Macs take `Post.tsx` and `post.ts` for one module, and keep only one of `Post.ts` and `post.ts`. */
const nameOnMacs = (file: string) => file.replace(/\.tsx?$/, '').toLowerCase()

it('no two files have one name on a Mac', () => {
  const files = execFileSync('git', ['ls-files', '--cached', '--others', '--exclude-standard'], {
    encoding: 'utf8',
  }).split('\n')
  const firstOf = new Map(files.map((file) => [nameOnMacs(file), file]))
  expect(files.filter((file) => firstOf.get(nameOnMacs(file)) !== file)).toEqual([])
})
