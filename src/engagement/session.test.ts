import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { resetAuthAction, type UserRecord } from '../state/auths'
import { store } from '../state/store'
import { reportSignIn, reportSignOut, type SignInRoad } from './session'

const user: UserRecord = {
  ...store.getState().auths.authModel.data,
  user_id: 101,
  email: 'restaurant@morvella.example',
  shop_name: 'ครัวบ้านริมคลอง',
  token: 'token',
  is_end_user: false,
  suspend_date: '',
  info: { phone: '0812345678', area_id: 7 },
}

/** One text for each call: the service, and the name of the event or of the call. */
const told = () =>
  recordedCalls()
    .filter(({ call }) => !/^setUser(Attribute|EmailID|Name|ContactNumber|ID)$/.test(call))
    .map(({ service, call, args }) =>
      ['logEvent', 'trackEvent'].includes(call) ? `${service} "${args[0]}"` : `${service} ${call}`,
    )

const signOutCalls = [
  'analytics setUserId',
  'analytics resetAnalyticsData',
  'analytics "logout"',
  'engagement logout',
  'crashReporting setCrashUser',
  'chat resetChatUser',
]
const analyticsSignIn = [
  'analytics setUserId',
  'analytics setUserProperties',
  'analytics "login"',
  'crashReporting setCrashUser',
]

beforeEach(() => {
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data: user }))
  forgetRecordedCalls()
})

it.each<[SignInRoad, string[]]>([
  [
    'login',
    ['social "Log in"', 'engagement identifyUser', 'engagement "login"', ...analyticsSignIn],
  ],
  ['restore', ['engagement identifyUser', ...analyticsSignIn]],
  [
    'accountSwitch',
    [...signOutCalls, 'engagement identifyUser', 'engagement "login"', ...analyticsSignIn],
  ],
  ['registration', ['engagement identifyUser', 'engagement "login"']],
])('a sign-in by "%s" is reported to each service, in this order', (road, calls) => {
  reportSignIn(user, road)
  expect(told()).toEqual(calls)
})

it('tells each service who has signed in, in its own format', () => {
  reportSignIn(user, 'login')
  const argsOf = (service: string, call: string) =>
    recordedCalls(service).find((entry) => entry.call === call)?.args

  expect(argsOf('social', 'setUserID')).toEqual(['101'])
  expect(argsOf('social', 'logEvent')).toEqual(['Log in', { id: '101', email: user.email }])
  expect(argsOf('engagement', 'setUserContactNumber')).toEqual(['0812345678'])
  expect(recordedCalls('engagement').map(({ args }) => args)).toContainEqual(['is_end_user', false])
  expect(argsOf('analytics', 'setUserId')).toEqual(['101'])
  expect(argsOf('analytics', 'setUserProperties')).toEqual([
    expect.objectContaining({ user_id_dimension: '101', is_end_user: 'false', suspend_date: null }),
  ])
  expect(argsOf('crashReporting', 'setCrashUser')).toEqual([
    expect.objectContaining({ id: '101', is_end_user: 'false', restaurant_info_area_id: '7' }),
  ])
})

it('signs out everywhere', () => {
  reportSignOut()
  expect(told()).toEqual(signOutCalls)
})
