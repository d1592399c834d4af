import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { act, render, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { evaluateUrl } from '../core/linkRouter'
import { NavigationService } from '../core/NavigationService'
import { routes, type RouteName } from '../core/routes'
import { recordedCalls } from '../platform/recorder'
import { resetAuthAction, type SignInReply } from '../state/auths'
import { store } from '../state/store'
import { AppNavigator } from './AppNavigator'
import { handleDeepLink } from './deepLinks'
import { loadLaterCode } from './laterCode'

jest.mock('./firstScreens', () => ({ firstScreens: {} }))
jest.mock('./screens', () => ({ screens: new Proxy({}, { get: () => () => () => null }) }))

const container = createNavigationContainerRef<ParamListBase>()

beforeAll(async () => {
  await loadLaterCode()
})

async function openApp({ signedIn }: { signedIn: boolean }) {
  render(
    <Provider store={store}>
      <NavigationContainer
        ref={container}
        onReady={() => NavigationService.setTopLevelNavigator(container)}
      >
        <AppNavigator signedIn={signedIn} />
      </NavigationContainer>
    </Provider>,
  )
  await waitFor(() => expect(container.isReady()).toBe(true))
}

const here = () => container.getCurrentRoute()
const navigate: typeof NavigationService.navigate = (name, ...params) =>
  act(() => NavigationService.navigate(name, ...params))

it('starts a guest on the tutorial and a customer on the market', async () => {
  await openApp({ signedIn: false })
  expect(here()?.name).toBe('Tutorial')
  await openApp({ signedIn: true })
  expect(here()?.name).toBe('Market')
})

it('opens every route by its name alone', async () => {
  await openApp({ signedIn: false })
  const firstScreens: Partial<Record<RouteName, string>> = {
    Main: 'Market',
    Reorder: 'Basket',
    PaymentTab: 'Payment',
    CampaignStack: 'Campaign',
  }
  for (const name of Object.keys(routes) as RouteName[]) {
    act(() => NavigationService.navigateByName(name))
    expect(here()?.name).toBe(firstScreens[name] ?? name)
  }
})

it('returns to an open route and keeps its other params', async () => {
  await openApp({ signedIn: true })
  navigate('ProductCategory', { category: 'meat', name: 'Meat' })
  const opened = here()?.key
  navigate('Cart')
  navigate('ProductCategory', { category: 'meat', name: 'Meat', subCategory: 'pork' })
  expect(here()).toMatchObject({
    key: opened,
    params: { category: 'meat', name: 'Meat', subCategory: 'pork' },
  })
  act(() => NavigationService.goBack())
  expect(here()?.name).toBe('Market')
})

it('goes back from a screen of a tab that was not open before', async () => {
  await openApp({ signedIn: true })
  navigate('PaymentMethod')
  expect(here()?.name).toBe('PaymentMethod')
  act(() => NavigationService.goBack())
  expect(here()?.name).toBe('Payment')
})

it('ignores an unknown route, and logs no params', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  await openApp({ signedIn: true })
  act(() => NavigationService.navigateByName('OrderStatus', { password: 'secret' }))
  expect(here()?.name).toBe('Market')
  expect(warn.mock.calls.join()).toContain('OrderStatus navigate ~ error')
  expect(warn.mock.calls.join()).not.toContain('secret')
})

describe('links', () => {
  const signIn = (user_id: number) =>
    act(() => {
      store.dispatch(resetAuthAction({ is_success: true, data: { user_id } } as SignInReply))
    })

  beforeEach(async () => {
    await openApp({ signedIn: true })
    const stop = handleDeepLink()
    stop()
    jest.useFakeTimers()
    signIn(12)
  })
  afterEach(() => jest.useRealTimers())

  const follow = (link: string) =>
    act(() => {
      evaluateUrl(`morvella://${link}`)
      jest.advanceTimersByTime(100)
    })

  it.each([
    ['item/123?utm=a/b', 'ProductDetail', { item_id: '123', item: null }],
    ['post/abc?x=1', 'PostDetail', { postId: 'abc' }],
    ['market/meat?x=1', 'ProductCategory', { name: 'meat', category: 'meat' }],
    ['market/meat/pork', 'ProductCategory', { category: 'meat', subCategory: 'pork' }],
    [
      'campaign/7/Summer%20sale?x=1',
      'MarketBannerListItem',
      { item: { campaign_id: '7', campaign_name: 'Summer sale?x=1', campaign_type: 'campaign' } },
    ],
    ['section/7/Fish', 'MarketSectionListItem', { item: { campaign_name: 'Fish' } }],
    ['blog/a/b/c?page=2', 'BlogScreen', { urlPath: 'a/b/c?page=2' }],
    ['navigation/BlogScreen', 'BlogScreen', { urlPath: '' }],
    ['navigation/Coin?utm=a', 'Coin', {}],
    ['payment', 'Payment', undefined],
    ['payment/?utm=a', 'Payment', undefined],
    ['payment/PaymentResult/12?utm=a', 'PaymentResult', { userId: '12' }],
    ['settings', 'Setting', { resetScreen: true }],
    ['registration/invitation/ABC/en', 'SignUpInvitation', { inviteCode: 'ABC', language: 'en' }],
  ])('%s opens %s', (link, name, params) => {
    follow(link)
    expect(here()?.name).toBe(name)
    if (params) expect(here()?.params).toMatchObject(params)
  })

  it.each(['payment/PaymentResult/34', 'blog/1/2/3/4/5/6/7', 'nowhere'])(
    '%s opens nothing',
    (link) => {
      follow(link)
      expect(here()?.name).toBe('Market')
    },
  )

  it.each(['navigation/Login', 'payment/Login/12'])('%s keeps the customer signed in', (link) => {
    follow(link)
    expect(here()?.name).toBe('Market')
    expect(store.getState().auths.authModel.data.user_id).toBe(12)
  })

  it('leads a guest to the sign-in', () => {
    act(() => void store.dispatch(resetAuthAction({ reset: true })))
    follow('navigation/Login')
    expect(here()?.name).toBe('Login')
  })

  it('does not open payment pages for a guest', () => {
    act(() => void store.dispatch(resetAuthAction({ reset: true })))
    follow('payment/PaymentResult/12')
    expect(here()?.name).toBe('Market')
  })

  it.each([
    ['en', 'en'],
    ['', 'th'],
    ['EN-us', 'en'],
    ['TH', 'th'],
    ['th?utm=a', 'th'],
  ])('an invitation in "%s" switches the app to "%s"', (language, langId) => {
    follow(`registration/invitation/ABC/${language}`)
    expect(store.getState().settings.langId).toBe(langId)
    expect(here()?.params).toEqual({ inviteCode: 'ABC', language: langId })
  })

  it('opens the chat conversations of the requested kind', () => {
    follow('settings/freshchat/end-user')
    follow('settings/freshchat/anything')
    expect(recordedCalls().slice(-2)).toMatchObject([
      { args: [['end-user']] },
      { args: [['restaurant']] },
    ])
  })
})
