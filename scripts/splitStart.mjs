import { createHash } from 'node:crypto'
import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'

/**
 * The number of files. Browsers read several files at the same time, but each only from its start
 * to its end.
 */
const PIECES = 4

/** Splits the code with which the app starts into files of the same size. */
export function splitStart(folder) {
  const page = path.join(folder, 'index.html')
  const html = readFileSync(page, 'utf8')
  const [tag, address] = /<script src="([^"]*\/index-\w+\.js)" defer><\/script>/.exec(html)
  const code = readFileSync(path.join(folder, address), 'utf8')

  const ends = Array.from({ length: PIECES - 1 }, (_, index) =>
    code.indexOf('\n__d(', (code.length * (index + 1)) / PIECES),
  )
  const tags = [...ends, code.length].map((end, index) => {
    const piece = code.slice(index === 0 ? 0 : ends[index - 1], end)
    const hash = createHash('md5').update(piece).digest('hex')
    const name = address.replace(/index-\w+/, `start-${hash}`)
    writeFileSync(path.join(folder, name), piece)
    return `<script src="${name}" defer></script>`
  })
  rmSync(path.join(folder, address))
  writeFileSync(page, html.replace(tag, tags.join('')))
}
