/* global phone */

/**
 * Stands in for a phone's system and for the native code of packages. It runs in the same context
 * as the app's script, without the functions of browsers and Node. A native function that is not
 * named here does nothing.
 */

const { system, files, keys } = phone
const isIos = system === 'ios'
const ignore = () => {}
const nothing = async () => undefined

/**
 * An object on which every function exists: `own` holds those that the app needs, and `answer`
 * handles all others.
 */
function anything(own, answer) {
  const made = {}
  return new Proxy(own, {
    has: () => true,
    get(_, name) {
      if (name in own || typeof name === 'symbol' || ['then', 'toJSON'].includes(name)) {
        return own[name]
      }
      return (made[name] ??= (...values) => answer(name, values))
    },
  })
}

// The script's surroundings

const later = (action, delayMs = 0) => setTimeout(() => action(Date.now()), delayMs)
const idle = { didTimeout: false, timeRemaining: () => 10 }

const expectedWarnings = [
  // Packages call parts of the old architecture. Can go once none does.
  '[ReactNative Architecture]',
  // Firebase registers iPhones for pushes by itself, and so does the app.
  'Usage of "messaging().registerDeviceForRemoteMessages()" is not required',
]

Object.assign(globalThis, {
  global: globalThis,
  window: globalThis,
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  RN$registerCallableModule: (name, load) => (phone.callable[name] = load),
  RN$handleException(error, isFatal) {
    if (isFatal) phone.complain(error.stack)
    return true
  },
  HermesInternal: {
    hasPromise: () => true,
    useEngineQueue: () => true,
    getRuntimeProperties: () => ({}),
  },
  nativePerformanceNow: Date.now,
  nativeLoggingHook(text, level) {
    const isExpected = expectedWarnings.some((warning) => text.startsWith(warning))
    if (level > 1 && !isExpected) phone.complain(text)
  },
  nativeRuntimeScheduler: {
    unstable_scheduleCallback(_, work) {
      const task = {}
      later(() => {
        let rest = task.isCancelled ? undefined : work
        while (typeof rest === 'function') rest = rest(false)
      })
      return task
    },
    unstable_cancelCallback: (task) => (task.isCancelled = true),
    unstable_shouldYield: () => false,
    unstable_requestPaint: ignore,
    unstable_now: Date.now,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  },
  requestAnimationFrame: (draw) => later(draw, 16),
  cancelAnimationFrame: clearTimeout,
  setImmediate: (action, ...values) => setTimeout(action, 0, ...values),
  clearImmediate: clearTimeout,
})

// Hermes, the JavaScript engine of phones, doesn't have these functions yet.
delete Array.prototype.toSorted
delete Array.fromAsync
delete Object.groupBy
delete Map.groupBy
delete globalThis.Iterator
delete globalThis.FinalizationRegistry
for (const name of ['ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat']) delete Intl[name]

// React Native's own modules

const screen = { width: 390, height: 844, scale: 3, fontScale: 1 }
const constants = {
  PlatformConstants: {
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 86, patch: 0 },
    ...(isIos ? { osVersion: '18.1', interfaceIdiom: 'phone' } : { Version: 34, uiMode: 'normal' }),
  },
  DeviceInfo: {
    Dimensions: {
      window: screen,
      screen,
      windowPhysicalPixels: screen,
      screenPhysicalPixels: screen,
    },
  },
  SourceCode: { scriptURL: 'file:///main.jsbundle' },
  I18nManager: { isRTL: false },
  StatusBarManager: { HEIGHT: 24 },
  AppState: { initialAppState: 'active' },
  RNCSafeAreaContext: {
    initialWindowMetrics: {
      insets: { top: 24, right: 0, bottom: 24, left: 0 },
      frame: { x: 0, y: 0, width: 390, height: 844 },
    },
  },
  SettingsManager: { settings: {} },
  DialogManagerAndroid: { buttonClicked: 'buttonClicked', buttonPositive: -1 },
}

const opening = { getInitialURL: async () => phone.link ?? null, openURL: nothing }
const modules = {
  Networking: {
    // On Android the script chooses the request's id, on iOS the native code does.
    sendRequest: isIos
      ? ({ method, url, headers, data }, tellId) => {
          phone.requests += 1
          tellId(phone.requests)
          phone.send(phone.requests, method, url, Object.entries(headers), data)
        }
      : (method, url, id, headers, data) => phone.send(id, method, url, headers, data),
    clearCookies: (done) => done(true),
  },
  IntentAndroid: opening,
  LinkingManager: opening,
  RNCNetInfo: {
    // iPhones leave out `isInternetReachable`, and the package then asks a server on the internet.
    getCurrentState: async () => ({
      ...{ type: 'wifi', isConnected: true, isInternetReachable: true },
      details: { isConnectionExpensive: false },
    }),
  },
  // Both systems' dialogs, answered by their main button.
  DialogManagerAndroid: {
    showAlert: ({ title, message }, _, answer) =>
      phone.alert([title, message], () => answer('buttonClicked', -1)),
  },
  AlertManager: {
    alertWithArgs: ({ title, message, buttons }, answer) =>
      phone.alert([title, message], () => answer(Object.keys(buttons.at(-1) ?? { 0: '' })[0])),
  },
  NativeMicrotasksCxx: { queueMicrotask },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (work) => later(() => work(idle)),
    cancelIdleCallback: clearTimeout,
  },
  NitroModules: { install: () => void (globalThis.NitroModulesProxy = nitro) },
  ExceptionsManager: { reportException: ({ message }) => phone.complain(message) },
}

/** Native modules that only other apps or other builds have. */
const missing =
  /^(Native(Intersection|Mutation|Performance|ViewTrans)|Dev(Settings|Load)|LogBox|EXDev|Expo(Go|Updates|Dom))/

/** Firebase looks up which functions its native modules have, so they are listed by name. */
const firebaseApp = {
  appConfig: { name: '[DEFAULT]' },
  options: { databaseURL: 'http://localhost' },
}
const firebase = Object.fromEntries(
  [
    ...['eventsNotifyReady', 'eventsAddListener', 'eventsRemoveListener'],
    ...['addListener', 'removeListeners'],
    ...['useEmulator', 'on', 'off', 'once', 'set', 'update', 'remove', 'goOffline', 'goOnline'],
    ...['logEvent', 'setUserId', 'setUserProperties', 'resetAnalyticsData'],
    ...['setAnalyticsCollectionEnabled'],
    ...['getToken', 'deleteToken', 'hasPermission', 'requestPermission', 'getInitialNotification'],
    ...['subscribeToTopic', 'unsubscribeFromTopic', 'signalBackgroundMessageHandlerSet'],
    ...['registerForRemoteNotifications', 'unregisterForRemoteNotifications', 'getAPNSToken'],
  ].map((name) => [name, nothing]),
)
const settings = async () => ({ result: true, constants: { values: {} } })
Object.assign(firebase, {
  setConfigSettings: settings,
  fetch: settings,
  activate: settings,
  fetchAndActivate: settings,
  NATIVE_FIREBASE_APPS: [firebaseApp],
  FIREBASE_RAW_JSON: '{}',
})

const known = {}
function moduleOf(name) {
  if (typeof name === 'symbol' || missing.test(name)) return undefined
  if (name.startsWith('RNFB')) return firebase
  // Without answers, React Native takes the default of each feature flag, as on phones.
  if (name === 'NativeReactNativeFeatureFlagsCxx') return {}
  return (known[name] ??= anything(
    { getConstants: () => constants[name] ?? {}, ...modules[name] },
    nothing,
  ))
}
globalThis.__turboModuleProxy = moduleOf
globalThis.nativeModuleProxy = new Proxy({}, { get: (_, name) => moduleOf(name) })
globalThis.__nativeComponentRegistry__hasComponent = () => true

// Files and animations

const fileOf = (id) => (files[id] ??= new Map())
const store = ({ id }) => ({
  getString: (key) => fileOf(id).get(key),
  contains: (key) => fileOf(id).has(key),
  set: (key, value) => void fileOf(id).set(key, value),
  remove: (key) => fileOf(id).delete(key),
  getAllKeys: () => [...fileOf(id).keys()],
  clearAll: () => fileOf(id).clear(),
  checkContentChanged: ignore,
})
const nitro = anything(
  {
    createHybridObject: () =>
      anything({ createMMKV: store, deleteMMKV: (id) => delete files[id] }, ignore),
    box: (value) => ({ unbox: () => value }),
    isHybridObject: () => true,
  },
  ignore,
)
function animation(name) {
  if (name === 'getSettledUpdates') return []
  return name.startsWith('create') ? {} : 1
}
globalThis.__workletsModuleProxy = anything({}, animation)
globalThis.__reanimatedModuleProxy = anything({}, animation)

// Expo's modules

class EventEmitter {
  addListener() {
    return { remove: ignore }
  }
  removeListener() {}
}
class SharedObject extends EventEmitter {}
class NativeModule extends EventEmitter {}
/** A file or folder that does not exist. The app gets this for every path. */
class Missing extends SharedObject {
  exists = false
  constructor(uri) {
    super()
    this.uri = uri
  }
  validatePath() {}
}

const expoModules = {
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key) => keys.get(key) ?? null,
    getValueWithKeySync: (key) => keys.get(key) ?? null,
    setValueWithKeyAsync: async (value, key) => void keys.set(key, value),
    setValueWithKeySync: (value, key) => void keys.set(key, value),
  },
  ExpoApplication: {
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    applicationId: 'app',
    getInstallationTimeAsync: async () => 0,
    getLastUpdateTimeAsync: async () => 0,
  },
  ExpoDevice: {
    deviceType: 1,
    osName: isIos ? 'iOS' : 'samsung/a52qnsxx/a52q:14',
    osVersion: '18',
    platformApiLevel: 34,
    ...{ deviceName: 'Kitchen', brand: 'Phone', modelId: 'phone', modelName: 'Phone' },
  },
  ExponentConstants: { manifest: '{}' },
  FileSystem: {
    cacheDirectory: 'file:///cache/',
    FileSystemDirectory: Missing,
    FileSystemFile: Missing,
    ...{ FileSystemUploadTask: SharedObject, FileSystemDownloadTask: SharedObject },
    FileSystemWatcher: SharedObject,
  },
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
  ExpoFontLoader: { getLoadedFonts: () => [] },
  ExpoTrackingTransparency: { getPermissionsAsync: async () => ({ status: 'denied' }) },
}
function expoModuleOf(name) {
  if (typeof name === 'symbol' || missing.test(name)) return undefined
  return (known[`expo ${name}`] ??= anything(
    Object.assign(new NativeModule(), expoModules[name]),
    nothing,
  ))
}
globalThis.expo = {
  EventEmitter,
  NativeModule,
  SharedObject,
  SharedRef: SharedObject,
  modules: new Proxy({}, { get: (_, name) => expoModuleOf(name) }),
  uuidv4: () => `${Math.random()}`.padEnd(36, '0'),
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  reloadAppAsync: async () => phone.restart(),
}

// The views

const frame = [0, 0, 390, 100]
/** The animation package recognises native views by `REANIMATED_MAGIC_KEY`. */
const view = (rest) => ({ REANIMATED_MAGIC_KEY: true, ...rest })
const copy = (old, children, props) =>
  view({ ...old, children: [...children], props: { ...old.props, ...props } })

globalThis.nativeFabricUIManager = anything(
  {
    createNode: (id, type, _, props, instance) =>
      view({ id, type, props: { ...props }, instance, children: [] }),
    cloneNode: (old) => copy(old, old.children),
    cloneNodeWithNewChildren: (old, children = []) => copy(old, children),
    cloneNodeWithNewProps: (old, props) => copy(old, old.children, props),
    cloneNodeWithNewChildrenAndProps: (old, ...changes) =>
      copy(
        old,
        changes.find(Array.isArray) ?? [],
        changes.find((change) => !Array.isArray(change)),
      ),
    createChildSet: () => [],
    appendChild: (parent, child) => (parent.children.push(child), parent),
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot: (tag, views) => phone.show(views, tag),
    registerEventHandler: (handle) => (phone.handle = handle),
    dispatchCommand(target, command, [x, y]) {
      if (command !== 'scrollTo') return
      phone.handle(target.instance, 'topScroll', {
        target: target.id,
        contentOffset: { x, y },
        contentSize: { width: 5000, height: 5000 },
        layoutMeasurement: screen,
      })
    },
    measure: (_, tell) => tell(...frame, 0, 0),
    measureLayout: (_, __, ___, tell) => tell(...frame),
    measureInWindow: (_, tell) => tell(...frame),
    getBoundingClientRect: () => frame,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_getCurrentEventPriority: () => 2,
  },
  ignore,
)
