import { waitFor } from '@testing-library/react-native'
import { readFileSync } from 'node:fs'
import { DeviceEventEmitter, NativeModules } from 'react-native'

import type * as phoneAnalytics from './analytics'
import type * as phoneChat from './chat'
import type * as phoneCrashReporting from './crashReporting'
import type * as phoneEngagement from './engagement'
import type * as phoneEngagementInbox from './engagementInbox'
import type * as phoneRealtimeDatabase from './realtimeDatabase'
import type * as phoneRemoteConfig from './remoteConfig'
import type * as phoneSocialEvents from './socialEvents'

/** The calls that have reached native code: the method and its values. */
let calls: [method: string, ...values: unknown[]][] = []
beforeEach(() => {
  calls = []
})

/** Whether a value reaches native code unchanged. */
const isData = (value: unknown): boolean =>
  typeof value === 'object' && value !== null
    ? !(value instanceof Date) && Object.values(value).every(isData)
    : !Number.isNaN(value)

const isText = (value: unknown) => value === null || typeof value === 'string'
const isFlag = (value: unknown) => typeof value === 'boolean'
const isNumber = (value: unknown) => Number.isFinite(value)
const isRecord = (value: unknown) => typeof value === 'object' && isData(value)
const isFunction = (value: unknown) => typeof value === 'function'

const fits: Record<string, (value: unknown) => boolean> = {
  String: isText,
  ReadableMap: isRecord,
  Callback: isFunction,
  boolean: isFlag,
  Boolean: isFlag,
  double: isNumber,
  int: isNumber,
}

/** Some packages send their records as JSON texts. */
const unpacked = (value: unknown) =>
  typeof value === 'string' && value.startsWith('{') ? JSON.parse(value) : value

/**
 * Replaces a native module. The methods and the types of their parameters are read from the source
 * of the package.
 */
function nativeModule(file: string, answers: Record<string, unknown> = {}) {
  const source = readFileSync(`node_modules/${file}`, 'utf8')
  const methods = source.matchAll(/(?:public void|override fun) (\w+)\(([^)]*)\)/g)
  return Object.fromEntries(
    [...methods].map(([, method = '', parameters = '']) => {
      const types =
        parameters.match(/\b(String|ReadableMap|Callback|\w?oolean|double|int)\b/g) ?? []
      const answer = answers[method]
      return [
        method,
        (...values: unknown[]) => {
          const unfit = values.filter((value, place) => !fits[types[place] ?? '']?.(value))
          // Android crashes when the number of values or one of their types is wrong.
          expect({ method, count: values.length, unfit }).toEqual({
            method,
            count: types.length,
            unfit: [],
          })
          calls.push([method, ...values.filter((value) => !isFunction(value)).map(unpacked)])
          const reply = typeof answer === 'function' ? answer(...values) : answer
          return parameters.includes('Promise') ? Promise.resolve(reply ?? null) : reply
        },
      ]
    }),
  )
}

const firebase = (name: string, folder: string, answers?: Record<string, unknown>) =>
  nativeModule(
    `@react-native-firebase/${name}/android/src/reactnative/java/io/invertase/firebase/${folder}Module.java`,
    answers,
  )

const defaultApp = {
  appConfig: { name: '[DEFAULT]' },
  options: { databaseURL: 'https://morvella.firebaseio.com' },
}
const storedConfig = { values: { payment_flag: { value: 'on', source: 'remote' } } }
const inboxMessage = {
  id: 7,
  campaignId: 'fruit-week',
  isClicked: false,
  receivedTime: '2026-05-01T08:00:00Z',
  expiry: '2026-06-01T08:00:00Z',
  text: { title: 'Fruit week', message: 'Mangos' },
  action: [{ actionType: 'navigation', navigationType: 'deepLink', value: 'morvella://post/1' }],
  payload: { cid: 'fruit-week' },
}
let endReset = () => {}

Object.assign(NativeModules, {
  RNFreshchatSdk: {
    ...nativeModule(
      'react-native-freshchat-sdk/android/src/main/java/com/freshchat/consumer/sdk/react/RNFreshchatSdk.java',
      {
        // As on iPhones, where it takes a while: until the test calls `endReset`.
        resetUser: () => new Promise<void>((resolve) => (endReset = resolve)),
        getUnreadCountAsync: (tell: (answer: object) => void) => tell({ status: true, count: 3 }),
      },
    ),
    NotificationPriority: { PRIORITY_HIGH: 1 },
    NotificationImportance: { HIGH: 4 },
    FilterType: {},
    ACTION_UNREAD_MESSAGE_COUNT_CHANGED: 'unread',
    ACTION_USER_RESTORE_ID_GENERATED: 'restore',
    addListener: () => {},
    removeListeners: () => {},
  },
  MoEReactBridge: nativeModule(
    'react-native-moengage/android/src/newarch/com/moengage/react/MoEReactBridge.kt',
  ),
  MoEReactInbox: nativeModule(
    'react-native-moengage-inbox/android/src/newarch/java/com/moengage/react/inbox/MoEReactInbox.kt',
    {
      fetchAllMessages: JSON.stringify({ data: { platform: 'android', messages: [inboxMessage] } }),
      getUnClickedCount: JSON.stringify({ data: { unClickedCount: 1 } }),
    },
  ),
  FBAppEventsLogger: {
    ...nativeModule(
      'react-native-fbsdk-next/android/src/main/java/com/facebook/reactnative/androidsdk/FBAppEventsLoggerModule.java',
    ),
    getConstants: () => ({}),
  },
  RNSentry: nativeModule(
    '@sentry/react-native/android/src/newarch/java/io/sentry/react/RNSentryModule.java',
  ),
  RNFBAppModule: {
    ...firebase('app', 'app/ReactNativeFirebaseApp'),
    NATIVE_FIREBASE_APPS: [defaultApp],
    FIREBASE_RAW_JSON: '{}',
  },
  RNFBAnalyticsModule: firebase('analytics', 'analytics/ReactNativeFirebaseAnalytics'),
  RNFBConfigModule: firebase('remote-config', 'config/ReactNativeFirebaseConfig', {
    fetch: { result: null, constants: storedConfig },
    fetchAndActivate: { result: true, constants: storedConfig },
    setConfigSettings: { result: null, constants: {} },
  }),
  RNFBDatabaseModule: firebase('database', 'database/ReactNativeFirebaseDatabase'),
  RNFBDatabaseReferenceModule: firebase(
    'database',
    'database/ReactNativeFirebaseDatabaseReference',
  ),
  RNFBDatabaseQueryModule: firebase('database', 'database/ReactNativeFirebaseDatabaseQuery'),
})

// Otherwise Jest would take the module for browsers.
jest.mock('@react-native-firebase/app/dist/module/internal/nativeModule', () =>
  jest.requireActual('@react-native-firebase/app/dist/module/internal/nativeModule.android'),
)

process.env.EXPO_PUBLIC_MO_ENGAGE_APP_ID = 'engagement-id'
process.env.EXPO_PUBLIC_FACEBOOK_APP_ID = 'facebook-id'

const chat = jest.requireActual<typeof phoneChat>('./chat.ts')
const engagement = jest.requireActual<typeof phoneEngagement>('./engagement.ts')
const inbox = jest.requireActual<typeof phoneEngagementInbox>('./engagementInbox.ts')
const analytics = jest.requireActual<typeof phoneAnalytics>('./analytics.ts')
const { remoteConfig } = jest.requireActual<typeof phoneRemoteConfig>('./remoteConfig.ts')
const { connectDatabase } =
  jest.requireActual<typeof phoneRealtimeDatabase>('./realtimeDatabase.ts')
// The Sentry package starts a timer that would keep this process from ending.
jest.spyOn(globalThis, 'setInterval').mockReturnValueOnce(0 as never)
const crashReporting = jest.requireActual<typeof phoneCrashReporting>('./crashReporting.ts')
const { socialEventsSdk } = jest.requireActual<typeof phoneSocialEvents>('./socialEvents.ts')

const keys = { appId: 'id', appKey: 'key', domain: '', stringsBundle: null }
const failed = (error: unknown) => {
  throw error
}

it('makes no calls to the chat without its keys, and says so once', async () => {
  const told = jest.spyOn(console, 'info')
  chat.startChat({ ...keys, appKey: '' })
  chat.identifyChatUser('101', null, failed)
  await chat.resetChatUser()
  await chat.showConversations()
  expect(await chat.getUnreadCount()).toBe(0)
  expect(calls).toEqual([])
  expect(told).toHaveBeenCalledTimes(1)
})

describe('once the services have started', () => {
  beforeAll(() => {
    chat.startChat(keys)
    engagement.startEngagement('engagement-id')
    crashReporting.startCrashReporting({ dsn: 'https://key@crashes.test/1', environment: 'test' })
  })

  const { engagementSdk, MoEProperties } = engagement
  const order = new MoEProperties()
  order.addAttribute('item_category2', ['fruit', undefined])
  order.addAttribute('coupon', undefined as never)

  const engagementData = (data: object) => expect.objectContaining({ data })
  const long = 'ข้าวหอมมะลิ'.repeat(20)
  const chatUser = {
    firstName: null,
    lastName: '',
    email: 'home@morvella.example',
    phoneCountryCode: '+66',
    phone: null,
  }

  it.each<[call: string, make: () => unknown, arrives: typeof calls]>([
    [
      'tells the chat who the customer is',
      () => chat.setChatUser(chatUser, failed),
      [['setUser', chatUser]],
    ],
    [
      'tells the chat whose conversations to show',
      () => chat.identifyChatUser('101', null, failed),
      [['identifyUser', '101', null]],
    ],
    [
      'opens the conversations for one kind of customer',
      () => chat.showConversations(['end-user']),
      [['showConversationsWithOptions', { tags: ['end-user'], filteredViewTitle: null }]],
    ],
    ['opens all conversations', () => chat.showConversations(), [['showConversations']]],
    [
      'passes a push of the chat on',
      () => chat.showChatPush({ aps: { alert: { body: 'Hello' } }, isActive: 1 }),
      [['handlePushNotification', { aps: { alert: { body: 'Hello' } }, isActive: 1 }]],
    ],
    [
      'follows the unread messages until it stops',
      () => chat.onUnreadCountChanged(() => {})(),
      [
        ['registerForMessageCountUpdates', true],
        ['registerForMessageCountUpdates', false],
      ],
    ],
    [
      'tells the marketing service who the customer is',
      () => engagementSdk.identifyUser('101'),
      [['identifyUser', engagementData({ identity: { uid: '101' } })]],
    ],
    [
      'reports an order with missing product fields',
      () => engagementSdk.trackEvent('view_cart', order),
      [
        [
          'trackEvent',
          engagementData(
            expect.objectContaining({
              eventName: 'view_cart',
              eventAttributes: expect.objectContaining({
                generalAttributes: { item_category2: ['fruit', null] },
              }),
            }),
          ),
        ],
      ],
    ],
    [
      'deletes an inbox message with all the fields that it came with',
      async () => {
        const { messages = [] } = await inbox.fetchInbox()
        await Promise.all(messages.map(inbox.deleteMessage))
      },
      [
        ['fetchAllMessages', expect.anything()],
        ['deleteMessage', engagementData(inboxMessage)],
      ],
    ],
    [
      'reports a purchase to Facebook',
      () => socialEventsSdk.logPurchase(120.5, 'THB'),
      [['logPurchase', 120.5, 'THB', undefined]],
    ],
    [
      'cuts texts of an event that analytics would drop',
      () => analytics.logEvent('view_item', { value: 5, items: [{ item_name: long }] }),
      [['logEvent', 'view_item', { value: 5, items: [{ item_name: long.slice(0, 100) }] }]],
    ],
    [
      'cuts texts about a customer that analytics would drop',
      () => analytics.setUserProperties({ shop_name: long, phone: null }),
      [['setUserProperties', { shop_name: long.slice(0, 36), phone: null }]],
    ],
    [
      'reads the remote configuration',
      async () => {
        await remoteConfig.fetch(30)
        expect(await remoteConfig.fetchAndActivate()).toBe(true)
        expect(remoteConfig.getAll()).toEqual({ payment_flag: 'on' })
      },
      [
        ['setConfigSettings', '[DEFAULT]', { fetchTimeout: 60, minimumFetchInterval: 30 }],
        ['fetch', '[DEFAULT]', 30],
        ['fetchAndActivate', '[DEFAULT]'],
      ],
    ],
    [
      'attaches the customer to crash reports',
      () => crashReporting.setCrashUser({ id: '101', shop: 'Home' }),
      [['setUser', { id: '101' }, { shop: 'Home' }]],
    ],
  ])('%s', async (_, make, arrives) => {
    await make()
    await waitFor(() => expect(calls).toEqual(expect.arrayContaining(arrives)))
  })

  it('follows the unread messages in new screens when the old ones end late', () => {
    const heard: string[] = []
    const stopOld = chat.onUnreadCountChanged(() => heard.push('old'))
    const stopNew = chat.onUnreadCountChanged(() => heard.push('new'))
    stopOld()
    DeviceEventEmitter.emit('unread')
    stopNew()
    DeviceEventEmitter.emit('unread')
    expect(heard).toEqual(['new'])
  })

  it('tells the chat about the next customer only once it has forgotten the former one', async () => {
    const reset = chat.resetChatUser()
    chat.identifyChatUser('102', null, failed)
    const registered = chat.setChatPushToken('push-1')
    const opened = chat.showConversations()
    await Promise.resolve()
    expect(calls).toEqual([['resetUser']])

    endReset()
    await Promise.all([reset, registered, opened])
    expect(calls).toEqual([
      ['resetUser'],
      ['identifyUser', '102', null],
      ['setPushRegistrationToken', 'push-1'],
      ['showConversations'],
    ])
  })

  /** What native code was asked to listen to. */
  const listeners = () =>
    calls.flatMap(([method, , , query]) => (method === 'on' ? [query as object] : []))
  const tell = (listener: object | undefined, data: object) =>
    DeviceEventEmitter.emit('rnfb_database_sync_event', { body: { ...listener, data } })

  it('listens to changes in the local database until it stops', async () => {
    const settings = { databaseURL: 'http://10.0.2.2:8787?ns=morvella' }
    const database = connectDatabase(settings as phoneRealtimeDatabase.DatabaseSettings)
    const heard: unknown[] = []
    const stop = database.listenToChild('slips/101', 'last', (value) => heard.push(value))

    const { databaseURL } = defaultApp.options
    expect(calls).toContainEqual(['useEmulator', '[DEFAULT]', databaseURL, '10.0.2.2', 8787])
    const [added] = listeners()
    tell(added, { snapshot: { key: '9', value: 1 } })
    stop()
    tell(added, { snapshot: { key: '9', value: 2 } })
    expect(heard).toEqual([1])

    // Phones hand over the entries of a node in any order, so they are asked for one only.
    database.listenToLast('payplus/101', (value) => heard.push(value))
    const payments = listeners().at(-1)
    expect(payments).toMatchObject({
      eventType: 'value',
      modifiers: [{ name: 'orderByKey' }, { name: 'limitToLast', value: 1 }],
    })
    tell(payments, { key: '101', value: { payment: { status: 4 } } })
    tell(payments, { key: '101', value: null })
    expect(heard).toEqual([1, { payment: { status: 4 } }, null])
  })
})
