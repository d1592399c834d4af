import assert from 'node:assert/strict'
import { test } from 'node:test'

import { startBackEnd } from '../backend/server'
import { routes } from '../src/core/routes'
import { th as texts } from '../src/strings/texts'
import { startApp, type System } from './phones/phone'

const screens = Object.keys(routes).filter((name) => name !== 'ChangeUserPassword')

/** Runs the app as it is built for phones, without any code for browsers. */
for (const system of ['android', 'ios'] satisfies System[]) {
  test(`${system}: the app signs in, opens every screen, starts again and signs out`, async () => {
    const backEnd = await startBackEnd()
    const [{ record, password }] = backEnd.world.customers
    backEnd.world.carts.set(record.user_id, [{ guid: 'carrots-bag-1-kg', quantity: 2 }])
    try {
      const first = startApp({ backEnd, system })
      await first.press(texts.introMessage5)
      await first.press(texts.orderAllYouNeedNow)
      await first.press(texts.login)
      await first.type(texts.email, record.email)
      await first.type(texts.password, password)
      await first.press(texts.login)
      await first.see(texts.menu)
      // The cart's count and the chat button show that the code after the first screen has run.
      await first.see(`${texts.cart} 1`)
      await first.see(texts.chatWithUs)
      // Each link waits for the one before.
      for (const name of [...screens, 'ChangeUserPassword']) {
        first.follow(`morvella://navigation/${name}`)
      }
      await first.see(texts.user_old_password)
      assert.deepEqual(first.complaints, [])

      // A phone can lose the secure storage, which holds the keys, and still have the encrypted
      // files.
      const files = structuredClone(first.memory.files)
      const keyless = startApp({ backEnd, system, memory: { files, keys: new Map() } })
      await keyless.see(texts.login)
      assert.deepEqual(keyless.complaints, [])

      const link = 'morvella://navigation/ChangeUserPassword'
      const next = startApp({ backEnd, system, memory: first.memory, link })
      await next.see(texts.user_old_password)
      assert.deepEqual(next.complaints, [])
      await next.press(texts.menu)
      await next.press(texts.logout)
      await next.restarted()
    } finally {
      await backEnd.close()
    }
  })
}
