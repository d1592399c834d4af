import { readdirSync } from 'node:fs'
import { join } from 'node:path'

const folders = ['assets', 'backend', 'e2e', 'modules', 'plugins', 'scripts', 'src']

/** Macs take `Post.tsx` and `post.ts` for one module, and keep only one of `Post.ts` and `post.ts`. */
const nameOnMacs = (file: string) => file.replace(/\.tsx?$/, '').toLowerCase()

it('no two files have one name on a Mac', () => {
  const files = folders
    .flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }))
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => join(parentPath, name))
  const firstOf = new Map(files.map((file) => [nameOnMacs(file), file]))
  expect(files.filter((file) => firstOf.get(nameOnMacs(file)) !== file)).toEqual([])
})
