import { NavigationService } from '../core/NavigationService'
import { onLink, openUrl } from '../platform/links'
import { wasRestarted } from '../platform/restart'
import { handleDeepLink } from './deepLinks'

jest.mock('../platform/links', () => ({
  getInitialLink: async () => 'morvella://post/first ',
  onLink: jest.fn(),
  openUrl: jest.fn(),
}))
jest.mock('../platform/restart')

const dispatch = jest.fn()

beforeEach(() => {
  jest.useFakeTimers()
  dispatch.mockClear()
})

const navigator = {
  dispatch,
  isReady: () => true,
  canGoBack: () => false,
  getRootState: jest.fn(),
}
const showFirstScreen = () => NavigationService.setTopLevelNavigator(navigator)

it('opens the link that started the app once the first screen is there', async () => {
  handleDeepLink()
  await jest.advanceTimersByTimeAsync(2000)
  expect(dispatch).not.toHaveBeenCalled()

  showFirstScreen()
  await jest.advanceTimersByTimeAsync(0)
  expect(dispatch.mock.calls).toMatchObject([
    [{ payload: { name: 'PostDetail', params: { postId: 'first' } } }],
  ])
})

it('keeps a link until the screens are there again when Android makes the window anew', async () => {
  showFirstScreen()
  handleDeepLink()
  NavigationService.forget(navigator)
  await jest.advanceTimersByTimeAsync(2000)
  expect(dispatch).not.toHaveBeenCalled()

  showFirstScreen()
  await jest.advanceTimersByTimeAsync(0)
  expect(dispatch).toHaveBeenCalledTimes(1)
})

it('shows the last of several links in front, however long each takes to open', async () => {
  jest.mocked(wasRestarted).mockReturnValueOnce(true)
  showFirstScreen()
  handleDeepLink()
  const [receive] = jest.mocked(onLink).mock.lastCall!
  receive('morvella://blog/pork')
  receive('Morvella://post/second')
  await jest.advanceTimersByTimeAsync(2000)
  const opened = dispatch.mock.calls.map(([action]) => action.payload.name)
  expect(opened).toEqual(['BlogScreen', 'PostDetail'])
})

it('does not open the first link again when the app has restarted itself', async () => {
  jest.mocked(wasRestarted).mockReturnValue(true)
  showFirstScreen()
  handleDeepLink()
  await jest.advanceTimersByTimeAsync(2000)
  expect(dispatch).not.toHaveBeenCalled()
})

it('leaves web pages to the system, but ignores links that the system would send straight back', async () => {
  showFirstScreen()
  handleDeepLink()
  const [receive] = jest.mocked(onLink).mock.lastCall!
  for (const link of ['https://morvella.example/a', 'com.morvella.app://a', 'fb100000://a']) {
    receive(link)
  }
  await jest.advanceTimersByTimeAsync(2000)
  expect(jest.mocked(openUrl).mock.calls).toEqual([['https://morvella.example/a']])
})

it('leads a guest to the sign-in for screens that need a customer', async () => {
  showFirstScreen()
  handleDeepLink()
  const [receive] = jest.mocked(onLink).mock.lastCall!
  for (const link of ['navigation/Coin', 'settings', 'navigation/CouponPolicy']) {
    receive(`morvella://${link}`)
  }
  await jest.advanceTimersByTimeAsync(2000)
  const opened = dispatch.mock.calls.map(([action]) => action.payload.name)
  expect(opened.sort()).toEqual(['CouponPolicy', 'Login', 'Login'])
})
