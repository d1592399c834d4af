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

/** What cannot be read adds nothing; the app starts all the same. */
async function attempt<Result>(label: string, load: () => Promise<Result>) {
  try {
    return await load()
  } catch (error) {
    logError(label, error)
    return undefined
  }
}

/** Empties what an earlier cart left on this device, once in its life. */
async function clearOldCart() {
  if (!(await StorageService.getIsClearCartStorage())) await StorageService.setIsClearCartStorage()
}

async function loadSettings() {
  const settings = await attempt('loadSettings', getSettingStorage)
  const language = settings?.langId || 'th'
  dispatch(updateStrings(language))
  // This also stores the language, and settings that could not be read must not be written over.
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

/** Keeps the device's inbox in the store. iOS has its own. */
function followInbox() {
  if (deviceOs() !== 'android') return
  NotificationMessageService.getNotificationMessages((inbox) => dispatch(getMessageList(inbox)))
}

/** The fonts are still on their way: time to ask for what the first screen shows. */
async function loadFirstScreen() {
  const { auths, settings } = store.getState()
  loadMarketAhead(auths.authModel.data, languageOf(settings.langId ?? 'th'))
}

/** Brings back what the device kept from the last run. Never fails. */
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
