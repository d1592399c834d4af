import { html } from 'hono/html'

import type { BackEndApp, Language } from '../app'
import { coupons, privacy, privileges, terms, type PolicyPage } from '../seed/policies'
import { drawPage, webPage } from './webPages'

const draw = ({ title, sections }: PolicyPage, language: Language, hasHeader = true) =>
  drawPage({
    language,
    hasHeader,
    title: title[language],
    body: html`<main>
      ${sections.map(
        ({ heading, text }) =>
          html`<section>
            <h2>${heading[language]}</h2>
            <p>${text[language]}</p>
          </section>`,
      )}
    </main>`,
  })

/** The terms and policies, which anybody can read without signing in. */
export function policyPageRoutes(app: BackEndApp) {
  webPage(app, 'GET', 'terms-conditions', (c, language) => c.html(draw(terms, language)))
  webPage(app, 'GET', 'privacy-policy', (c, language) => c.html(draw(privacy, language)))
  // These pages have no header, since the app shows a title above them.
  webPage(app, 'GET', 'coupon/policy', (c, language) => c.html(draw(coupons, language, false)))
  webPage(app, 'GET', 'privilege/policy', (c, language) =>
    c.html(draw(privileges, language, false)),
  )
}
