import { logError } from '../core/log'
import { NotificationMessageService } from '../core/NotificationMessageService'
import { getHistoryStorage, getSettingStorage, isSignedIn, onSignIn } from '../core/session'
import { isOfCustomer, StorageService } from '../core/storage'
import { reportSignIn } from '../engagement/session'
import { useCartStore } from '../features/cart/cartStore'
import { loadMarketAhead } from '../features/market/home/contentPage'
import { deviceOs } from '../platform/device'
import { setAccountList } from '../state/accounts'
import { resetAuthAction } from '../state/auths'
import { restoreCustomer } from '../state/customerChange'
import { setToHistory } from '../state/histories'
import { setLoadedApi } from '../state/loadedApi'
import { getMessageList } from '../state/messages'
import { configAction } from '../state/remote'
import { getSetting, updateSetting } from '../state/settings'
import { store } from '../state/store'
import { languageOf, updateStrings } from '../state/strings'

const { dispatch } = store

/** Runs one step of the start. If it fails, the app starts without its result. */
async function attempt<Result>(label: string, load: () => Promise<Result>) {
  try {
    return await load()
  } catch (error) {
    logError(label, error)
    return undefined
  }
}

/**
 * Clears the cart that an earlier version has stored. Can go once nobody updates from such a
 * version.
 */
async function clearOldCart() {
  if (!(await StorageService.getIsClearCartStorage())) await StorageService.setIsClearCartStorage()
}

async function loadSettings() {
  const settings = await attempt('loadSettings', getSettingStorage)
  const language = settings?.langId || 'th'
  dispatch(updateStrings(language))
  // This also stores the language. Settings that could not be read must not be overwritten.
  if (settings) dispatch(updateSetting('langId', language))
  dispatch(getSetting())
  dispatch(configAction())
}

async function loadSession() {
  const session = await isSignedIn()
  if (!session) return { signedIn: false }
  if (!session.is_success || !isOfCustomer(session)) {
    onSignIn()
    return { signedIn: false }
  }
  reportSignIn(session.data, 'restore')
  restoreCustomer(session.data.user_id)
  useCartStore.getState().setCustomer(session.data.user_id)
  dispatch(resetAuthAction(session))
  return { signedIn: true }
}

async function loadHistory() {
  dispatch(setToHistory(await getHistoryStorage()))
}

async function loadAccounts() {
  dispatch(setAccountList(await StorageService.getAccountMigrateStorage()))
}

/** Keeps the back end's inbox for this device in the store. On iPhones the inbox stays empty. */
function followInbox() {
  if (deviceOs() !== 'android') return
  NotificationMessageService.getNotificationMessages((inbox) => dispatch(getMessageList(inbox)))
}

/** Loads the data of the first screen while the fonts are still loading. */
async function loadFirstScreen() {
  const { auths, settings } = store.getState()
  loadMarketAhead(auths.authModel.data, languageOf(settings.langId ?? 'th'))
}

/** Restores what the device has stored in the last run. Never fails. */
export async function startUp(): Promise<{ signedIn: boolean }> {
  dispatch(setLoadedApi(true))
  await attempt('clearOldCart', clearOldCart)
  followInbox()
  const [session] = await Promise.all([
    attempt('loadSession', loadSession),
    loadSettings(),
    attempt('loadHistory', loadHistory),
    attempt('loadAccounts', loadAccounts),
  ])
  dispatch(setLoadedApi(true))
  if (session?.signedIn) void attempt('loadFirstScreen', loadFirstScreen)
  return session ?? { signedIn: false }
}
