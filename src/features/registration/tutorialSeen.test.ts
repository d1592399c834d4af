import { plainStore } from '../../platform/keyValueStore'
import { isTutorialSeen, rememberTutorial } from './tutorialSeen'

it.each(['{"isOpen":true}', '{"isOpen":', 'null', '"true"'])(
  'shows the introduction again when the device holds %s',
  async (stored) => {
    jest.spyOn(console, 'warn').mockImplementation(() => {})
    await plainStore.setItem('tutorial', stored)
    expect(await isTutorialSeen()).toBe(false)
  },
)

it('shows the introduction once', async () => {
  await plainStore.removeItem('tutorial')
  expect(await isTutorialSeen()).toBe(false)
  await rememberTutorial()
  expect(await isTutorialSeen()).toBe(true)
})
