import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { gzipSync } from 'node:zlib'

import { row } from './row'

const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`

/** The code that a phone or a browser gets, without pictures and fonts. */
for (const platform of ['android', 'ios', 'web']) {
  const folder = `dist/${platform}/_expo/static/js/${platform}`
  const code = Buffer.concat(
    readdirSync(folder)
      .filter((name) => /\.(js|hbc)$/.test(name))
      .map((name) => readFileSync(path.join(folder, name))),
  )
  row(
    `Bundle for ${platform}`,
    `${megabytes(code.length)}, packed ${megabytes(gzipSync(code).length)}`,
  )
}
