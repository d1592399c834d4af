import { html } from 'hono/html'

import type { BackEndApp, BackEndContext, Language } from '../app'
import { pictureAddress } from '../images'
import { articles } from '../seed/blog'
import { drawPage } from './webPages'

const words = {
  th: { title: 'บล็อก Morvella', missing: 'ไม่พบบทความนี้', all: 'บทความทั้งหมด' },
  en: { title: 'The Morvella blog', missing: 'There is no such article', all: 'All articles' },
}

/** The blog's addresses name no language, so readers get the language of their device. */
const readersLanguage = (c: BackEndContext): Language =>
  /^en/i.test(c.req.header('accept-language') ?? '') ? 'en' : 'th'

const pictureOf = (c: BackEndContext, picture: string, language: Language) =>
  html`<img
    src="${pictureAddress(c, picture.replace('*', language))}"
    alt=""
    style="width:100%;border-radius:8px"
  />`

export function blogRoutes(app: BackEndApp) {
  app.get('/blog/*', (c) => {
    const language = readersLanguage(c)
    const { title, missing, all } = words[language]
    const path = c.req.path.split('/').slice(2).filter(Boolean).join('/')
    const page = (body: ReturnType<typeof html>, heading: string) =>
      drawPage({ language, title: heading, hasHeader: false, body: html`<main>${body}</main>` })

    if (path === '') {
      const list = articles.map(
        (article) =>
          html`<section>
            <a href="/blog/${article.path}">${pictureOf(c, article.picture, language)}</a>
            <h2><a href="/blog/${article.path}">${article.title[language]}</a></h2>
          </section>`,
      )
      return c.html(page(html`${list}`, title))
    }

    const article = articles.find((each) => each.path === path)
    const back = html`<p><a href="/blog/">${all}</a></p>`
    if (!article) {
      return c.html(
        page(
          html`<section class="middle">
            <h1>${missing}</h1>
            ${back}
          </section>`,
          missing,
        ),
        404,
      )
    }
    const body = html`<section>
      ${pictureOf(c, article.picture, language)}
      <h1>${article.title[language]}</h1>
      ${article.paragraphs.map((paragraph) => html`<p>${paragraph[language]}</p>`)}
      ${article.links.map(({ text, href }) => html`<p><a href="${href}">${text[language]}</a></p>`)}
      ${back}
    </section>`
    return c.html(page(body, article.title[language]))
  })
}
