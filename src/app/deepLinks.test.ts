import { NavigationService } from '../core/NavigationService'
import { handleDeepLink } from './deepLinks'

jest.mock('../platform/links', () => ({
  getInitialLink: async () => 'morvella://post/first',
  onLink: () => () => {},
}))

it('follows the link that opened the app once the first screen is there', async () => {
  jest.useFakeTimers()
  const dispatch = jest.fn()
  handleDeepLink()
  await jest.advanceTimersByTimeAsync(2000)

  NavigationService.setTopLevelNavigator({ dispatch, isReady: () => true, canGoBack: () => false })
  await jest.advanceTimersByTimeAsync(0)

  expect(dispatch.mock.calls).toMatchObject([
    [{ payload: { name: 'PostDetail', params: { postId: 'first' } } }],
  ])
})
