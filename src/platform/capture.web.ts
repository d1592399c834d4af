import type { RefObject } from 'react'

import { base64Of } from './blobs'
import type * as phone from './capture'

/**
 * The font rules of the page, with the font files inside. An SVG picture cannot use the fonts of
 * the page.
 */
async function fontRules() {
  const rules = Array.from(document.styleSheets)
    .flatMap(({ cssRules }) => Array.from(cssRules))
    .filter((rule) => rule instanceof CSSFontFaceRule)
  const own = rules.map(async ({ cssText }) => {
    const [, address = ''] = /url\("?([^")]+)/.exec(cssText) ?? []
    const file = await (await fetch(address)).blob()
    return cssText.replace(address, `data:font/ttf;base64,${await base64Of(file)}`)
  })
  return (await Promise.all(own)).join('')
}

export const captureDrawing: typeof phone.captureDrawing = async (drawing, size) => {
  const { elementRef } = drawing as unknown as { elementRef: RefObject<SVGSVGElement> }
  const copy = elementRef.current.cloneNode(true) as SVGSVGElement
  copy.setAttribute('width', String(size.width))
  copy.setAttribute('height', String(size.height))
  copy.prepend(Object.assign(document.createElement('style'), { textContent: await fontRules() }))

  const picture = new Image()
  const text = new XMLSerializer().serializeToString(copy)
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(text)}`
  await picture.decode()
  const canvas = Object.assign(document.createElement('canvas'), size)
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1] ?? ''
}
