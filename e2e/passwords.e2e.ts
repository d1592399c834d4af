import assert from 'node:assert/strict'
import { describe } from 'node:test'

import { openApp } from './browser'
import { attentive } from './reach'
import { buttons, newShopper } from './shopper'
import { run } from './stage'

describe('a forgotten password', { concurrency: true }, () => {
  for (const language of ['th', 'en'] as const) {
    run(`only the new one works afterwards, in ${language}`, async ({ backEnd, browser }) => {
      const { world, url } = backEnd
      const [, customer] = world.customers
      const { email } = customer.record
      const former = { ...customer }
      const newPassword = 'Afterwards1'

      const page = await openApp(browser, { app: url, language })
      const consoleLines: string[] = []
      page.on('console', (line) => consoleLines.push(line.text()))
      const { texts, step } = attentive(newShopper(page, language))
      const press = buttons({ page, texts })
      const button = (name: string) => page.getByRole('button', { name, exact: true })
      const field = (name: string) => page.getByLabel(name, { exact: true })

      await step('open the sign-in form', () => press.login.click(), field(texts.email))
      await step(
        'say that the password is forgotten',
        () => page.getByRole('link', { name: texts.forgotPassword }).click(),
        page.getByText(texts.forgotpass),
      )
      await field(texts.email).fill(email)
      await step('ask for a code', () => button(texts.next).click(), field(texts.verifycode))
      await page.getByText(/Ref: \w/).waitFor()

      const code = world.oneTimeCodes.get(email) ?? ''
      const [resetToken] = world.passwordResets.keys()
      await field(texts.verifycode).fill(code)
      await step(
        'type the code',
        () => button(texts.next).click(),
        field(texts.placeholderNewPassword),
      )
      await field(texts.placeholderNewPassword).fill(newPassword)
      await field(texts.placeholderConfirmNewPassword).fill(newPassword)
      await step(
        'set a new password',
        () => button(texts.confirm).click(),
        page.getByText(texts.cpbody),
      )
      await step('see that it is set', () => button(texts.ok).click(), press.login)

      await field(texts.email).fill(email)
      await field(texts.password).fill(former.password)
      await step('try the former password', () => press.login.click(), button(texts.ok))
      await button(texts.ok).click()
      await field(texts.password).fill(newPassword)
      await step('sign in with the new one', () => press.login.click(), press.marketTab)

      const written = [
        ...consoleLines,
        ...world.registrationLog.map((each) => JSON.stringify(each)),
      ]
      const session = await page.evaluate(() => localStorage.getItem('secure.auth-mv-key') ?? '')
      const { token } = JSON.parse(session).data
      const secrets = [former.password, newPassword, resetToken, code, token]
      const leaks = secrets.filter((secret) => written.some((line) => line.includes(secret)))
      assert.deepEqual(leaks, [])
    })
  }
})
