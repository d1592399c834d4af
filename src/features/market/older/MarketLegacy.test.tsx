import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Provider } from 'react-redux'

import { RESTART_TIME } from '../../../core/config'
import * as links from '../../../core/openUrl'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { people, signInAs, startApp } from '../../../testing'
import { MarketLegacy } from './MarketLegacy'
import { MarketLegacySection } from './parts/MarketLegacySection'

const navigate = jest.fn()
const navigation = { navigate, dispatch: () => {} }
const market = (isFocused = true) => (
  <Provider store={store}>
    <MarketLegacy navigation={navigation} isFocused={isFocused} />
  </Provider>
)

startApp()
const send = globalThis.fetch
let paths: string[] = []
beforeEach(() => {
  jest.spyOn(Image, 'getSize').mockImplementation((_, found) => found?.(520, 200) as never)
  paths = []
  globalThis.fetch = (input, init) => {
    const { pathname, search } = new URL(input instanceof Request ? input.url : String(input))
    paths.push(pathname.replace('/baseapi/', '') + search)
    return send(input, init)
  }
})

it.each([
  ['restaurant', 'Browse', false],
  ['household', 'LifeStyle', true],
] as const)('shows a %s its own page', async (who: keyof typeof people, page, hasRecipes) => {
  await signInAs(who)
  render(market())
  await screen.findByText('Brands that chefs trust')
  expect(paths).toContain(`Page/Section?pagename=${page}`)
  expect(paths.includes('MarketPlace/GetAllRecipe')).toBe(hasRecipes)
  expect(screen.queryAllByText(en.recipe)).toHaveLength(hasRecipes ? 1 : 0)
})

// The first page may load slowly on a busy machine, so stay a minute away from the limit.
const MINUTE_MS = 60_000

it('loads the page again when the customer returns after half an hour, not earlier', async () => {
  const { rerender } = render(market())
  await screen.findByText('Brands that chefs trust')
  const loads = () => paths.filter((path) => path.startsWith('Page/Section')).length
  const comeBackAfter = async (ms: number) => {
    const clock = jest.spyOn(Date, 'now').mockReturnValue(start + ms)
    rerender(market(false))
    rerender(market())
    clock.mockRestore()
    await act(async () => {})
  }
  const start = Date.now()
  await comeBackAfter(RESTART_TIME - MINUTE_MS)
  expect(loads()).toBe(1)
  await comeBackAfter(RESTART_TIME + MINUTE_MS)
  expect(loads()).toBe(2)
})

it('opens each kind of banner in its own way', () => {
  const openUrl = jest.spyOn(links, 'handleOpenUrl').mockResolvedValue(undefined)
  const banner = (name: string, link_type: string, can_click = true) => ({
    ...{ campaign_name: name, link_type, can_click },
    link: 'https://web.test/week?no=7',
  })
  const slide_section = [
    banner('Campaign', 'Normal'),
    banner('Page', 'WebView'),
    banner('Outside', 'External'),
    banner('Poster', 'Normal', false),
  ]
  const section = { id: 1, section_type: 'BannerSlide', title: 'Week', slide_section }
  render(
    <Provider store={store}>
      <MarketLegacySection section={section} navigation={navigation} />
    </Provider>,
  )
  navigate.mockClear()
  for (const { campaign_name: name } of slide_section) {
    fireEvent.press(screen.getAllByRole('button', { name })[0])
  }
  expect(navigate.mock.calls).toEqual([
    ['MarketSectionListItem', { item: slide_section[0] }],
    ['WebView', { uri: 'https://web.test/week?no=7&from=app', title: 'Week' }],
  ])
  expect(openUrl.mock.calls).toEqual([['https://web.test/week?no=7']])
})
