import { deleteCookie, getCookie, setCookie } from 'hono/cookie'
import { html, raw } from 'hono/html'
import { readFileSync } from 'node:fs'

import { palette, radii, spacing } from '../../src/components/Shared/tokens'
import type { BackEndApp, BackEndContext, Language } from '../app'
import type { Customer } from '../seed/customers'
import type { World } from '../world'

const SESSION_COOKIE = 'web_session'

type Handler = (c: BackEndContext, language: Language) => Response | Promise<Response>

/** Serves a page of the web platform in Thai and, below /en, in English. */
export function webPage(app: BackEndApp, method: 'GET' | 'POST', path: string, handler: Handler) {
  app.on(method, `/${path}`, (c) => handler(c, 'th'))
  app.on(method, `/en/${path}`, (c) => handler(c, 'en'))
}

/** The customer whom the session cookie names. */
export const webCustomer = (c: BackEndContext, { sessions }: World): Customer | undefined =>
  sessions.customerOf(getCookie(c, SESSION_COOKIE) ?? '')

/**
 * Signs a web view in and redirects to its page. On phones, the web view sends the app's headers,
 * which name the customer. A frame in a browser can't send headers: there the app makes this
 * request first, and the frame comes with the cookie of the answer.
 */
export function webSignInRoutes(app: BackEndApp) {
  webPage(app, 'GET', 'webview/auth', (c) => {
    const isSentByApp = c.req.header('client_type') === 'webview'
    const token = c.get('token')
    if (token) setCookie(c, SESSION_COOKIE, token, { httpOnly: true, sameSite: 'Lax', path: '/' })
    else if (isSentByApp) deleteCookie(c, SESSION_COOKIE, { path: '/' })

    const { origin } = new URL(c.req.url)
    const target = new URL(c.req.query('redirectUrl') ?? '/', origin)
    // A forged link must not lead to another site.
    return target.origin === origin ? c.redirect(target.href) : c.notFound()
  })

  app.get('/web-fonts/:weight', (c) => {
    const file = {
      regular: '400Regular/NotoSansThai_400Regular',
      bold: '700Bold/NotoSansThai_700Bold',
    }[c.req.param('weight')]
    if (!file) return c.notFound()
    const font = readFileSync(require.resolve(`@expo-google-fonts/noto-sans-thai/${file}.ttf`))
    const headers = { 'Content-Type': 'font/ttf', 'Cache-Control': 'public, max-age=86400' }
    return c.body(new Uint8Array(font), 200, headers)
  })
}

const look = `
  @font-face { font-family: 'Noto Sans Thai'; src: url(/web-fonts/regular); font-display: swap }
  @font-face { font-family: 'Noto Sans Thai'; font-weight: 700; src: url(/web-fonts/bold); font-display: swap }
  * { box-sizing: border-box; margin: 0 }
  body { font: 14px/22px 'Noto Sans Thai', sans-serif; color: ${palette.gray[800]}; background: ${palette.background};
    -webkit-tap-highlight-color: transparent }
  header { background: ${palette.white}; border-bottom: 1px solid ${palette.separatedItem}; min-height: 56px;
    display: flex; align-items: center; justify-content: center }
  h1 { font-size: 20px; line-height: 30px }
  h2 { font-size: 16px; line-height: 24px }
  main { display: grid; gap: ${spacing[2]}px; max-width: 960px; margin: 0 auto }
  section { background: ${palette.white}; padding: ${spacing[4]}px; display: grid; gap: ${spacing[3]}px; align-content: start }
  button { font: inherit; min-height: 52px; width: 100%; border-radius: ${radii.md}px; border: 1px solid ${palette.primary};
    background: ${palette.white}; color: ${palette.primary}; cursor: pointer }
  button:active { opacity: .6 }
  button:disabled { background: ${palette.gray[200]}; border-color: ${palette.gray[200]}; color: ${palette.white} }
  a { color: ${palette.primary} }
  .forward { background: ${palette.primary}; color: ${palette.white}; font-weight: 700; font-size: 16px }
  .row { display: flex; justify-content: space-between; align-items: baseline; gap: ${spacing[4]}px }
  .row > :last-child { text-align: right; white-space: nowrap }
  .line { border-top: 1px solid ${palette.separatedItem}; padding-top: ${spacing[3]}px }
  .side { color: ${palette.gray[500]} }
  .sum { font-size: 24px; line-height: 36px; font-weight: 700 }
  .overdue { background: ${palette.errorBackground}; color: ${palette.error} }
  .middle { text-align: center; justify-items: center }
  .middle form { width: 100%; max-width: 368px }
  .nothing { padding-top: 18vh; background: none }
  .nothing h2 { font-size: 18px; line-height: 28px }
  .nothing button { width: 240px }
  @media (min-width: 720px) {
    main { padding: ${spacing[4]}px; gap: ${spacing[4]}px }
    main.columns { grid-template-columns: 58fr 42fr }
    .whole { grid-column: 1 / -1 }
    section { border-radius: ${radii.xl}px }
  }`

/** How a page talks to the app around it, on a phone and in a browser. */
const bridge = `
  function tellApp(message) {
    const data = typeof message === 'string' ? message : JSON.stringify(message)
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(data)
    else tellFrame({ data })
  }
  // What a phone's web view knows by itself: where the page is, and which link it is about to follow.
  // Escape is the phone's back button.
  const tellFrame = (news) => window.parent.postMessage({ url: location.href, ...news }, '*')
  if (window.parent !== window) {
    const tellPlace = (isLoading) => tellFrame({ title: document.title, isLoading })
    tellPlace(true)
    addEventListener('load', () => tellPlace(false))
    addEventListener('click', (press) => {
      const link = press.target.closest('a[href]')
      if (!link || press.defaultPrevented) return
      press.preventDefault()
      tellFrame({ link: link.href })
    })
    addEventListener('keydown', ({ key, target }) => {
      if (key === 'Escape' && !target.matches('input, textarea')) tellFrame({ key })
    })
  }`

type Markup = ReturnType<typeof html>

interface PageContent {
  language: Language
  title: string
  body: Markup
  /** False where the body has a heading of its own. */
  hasHeader?: boolean
  /** Runs once the page is there; may call `tellApp`. */
  script?: string
}

/** A page of the web platform that looks like the app around it. */
export const drawPage = ({ language, title, body, hasHeader = true, script = '' }: PageContent) =>
  html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <style>
          ${raw(look)}
        </style>
      </head>
      <body>
        ${hasHeader && html`<header><h1>${title}</h1></header>`} ${body}
        <script>
          ${raw(bridge)}
          ${raw(script)}
        </script>
      </body>
    </html>`
