import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { plainStore } from '../platform/keyValueStore'
import { en, th } from '../strings/texts'
import { getSetting, updateSetting } from './settings'
import { store } from './store'
import { updateStrings, useLanguage, useStrings } from './strings'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

it('shows Thai until a choice is known, then the language chosen', async () => {
  const { result } = renderHook(() => ({ strings: useStrings(), language: useLanguage() }), {
    wrapper,
  })
  expect(result.current).toEqual({ strings: th, language: 'th' })

  await act(async () => {
    store.dispatch(updateSetting('langId', 'en'))
    store.dispatch(updateStrings('en'))
  })
  expect(result.current).toEqual({ strings: en, language: 'en' })
  expect(await plainStore.getItem('setting-mv-key')).toBe('{"langId":"en"}')
})

it.each([
  ['TH', 'th'],
  ['th', 'th'],
  ['EN', 'en'],
  ['th-TH', 'en'],
  ['', 'en'],
])('reads the language id %j as %s', (langId, code) => {
  store.dispatch(updateStrings(langId))
  expect(store.getState().strings.code).toBe(code)
})

it('keeps the words of a key that the new language lacks, and replaces groups whole', () => {
  store.dispatch(updateStrings('th'))
  store.dispatch(updateStrings('en'))
  const { strings } = store.getState()
  expect(strings.months).toBe(th.months)
  expect(strings.errors).toBe(en.errors)
})

it('falls back to Thai when the settings cannot be read', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  await plainStore.setItem('setting-mv-key', '{broken')
  store.dispatch(getSetting())
  await new Promise(setImmediate)
  expect(store.getState().settings).toEqual({ langId: 'th' })
})
