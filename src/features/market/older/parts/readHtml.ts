/** A piece of text in one style. */
interface Run {
  text: string
  isBold: boolean
}

type HtmlBlock =
  | { type: 'text'; runs: Run[]; isHeading: boolean; /** "•" or "1." */ mark?: string }
  | { type: 'image'; uri: string }

/**
 * Matches a comment, an element that is never shown as text, a single tag, or the text up to the
 * next tag.
 */
const TOKENS =
  /<!--[\s\S]*?(?:-->|$)|<(script|style|title|template|iframe)\b[\s\S]*?(?:<\/\1\s*>|$)|<(\/?)([a-z][a-z0-9]*)((?:"[^"]*"|'[^']*'|[^'">])*)>|<|[^<]+/gi

const blockTags =
  /^(p|div|section|article|header|footer|h[1-6]|ul|ol|li|table|tr|blockquote|figure|hr|br)$/

const characters: Record<string, string> = {
  ...{ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' },
  ...{ ndash: '–', mdash: '—', hellip: '…', bull: '•', deg: '°', times: '×' },
  ...{ frac12: '½', frac14: '¼', frac34: '¾', lsquo: '‘', rsquo: '’', ldquo: '“', rdquo: '”' },
}

function characterOf(entity: string, name: string) {
  if (!name.startsWith('#')) return characters[name] ?? entity
  const code = /^#x/i.test(name) ? Number.parseInt(name.slice(2), 16) : Number(name.slice(1))
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : entity
}

const decoded = (text: string) => text.replace(/&(#?\w+);/g, characterOf)

/**
 * Reads HTML into blocks that can be drawn as native text and pictures. Of an unknown element, only
 * the text is kept.
 */
export function readHtml(html: string): HtmlBlock[] {
  const blocks: HtmlBlock[] = []
  const lists: { isNumbered: boolean; count: number }[] = []
  let runs: Run[] = []
  let mark: string | undefined
  let isHeading = false
  let bold = 0

  function endBlock() {
    const last = runs.at(-1)
    if (last) last.text = last.text.trimEnd()
    if (runs.some(({ text }) => text !== '')) {
      blocks.push({ type: 'text', runs, isHeading, mark })
      mark = undefined
    }
    runs = []
  }

  function addText(source: string) {
    const text = decoded(source.replace(/[ \t\r\n\f]+/g, ' '))
    const isAfterSpace = runs.length === 0 || runs.at(-1)!.text.endsWith(' ')
    const shown = isAfterSpace ? text.replace(/^ /, '') : text
    if (shown !== '') runs.push({ text: shown, isBold: bold > 0 })
  }

  function follow(tag: string, isEnd: boolean, attributes: string) {
    if (blockTags.test(tag)) endBlock()
    if (/^h[1-6]$/.test(tag)) isHeading = !isEnd
    if (tag === 'b' || tag === 'strong') bold = Math.max(0, bold + (isEnd ? -1 : 1))
    if (tag === 'ul' || tag === 'ol') {
      if (isEnd) lists.pop()
      else lists.push({ isNumbered: tag === 'ol', count: 0 })
    }
    if (tag === 'li' && !isEnd) {
      const list = lists.at(-1)
      if (list) list.count += 1
      mark = list?.isNumbered ? `${list.count}.` : '•'
    }
    if (tag === 'img') {
      endBlock()
      const [, , uri = ''] = /\ssrc\s*=\s*(["'])(https?:.*?)\1/i.exec(attributes) ?? []
      if (uri) blocks.push({ type: 'image', uri: decoded(uri) })
    }
  }

  for (const [token, , end, tag, attributes] of html.matchAll(TOKENS)) {
    if (tag) follow(tag.toLowerCase(), end === '/', attributes)
    else if (token === '<' || !token.startsWith('<')) addText(token)
  }
  endBlock()
  return blocks
}
