import { evaluateUrl, hasOwnLink, linkRoute, setLinkRoutes } from '../core/linkRouter'
import { logError } from '../core/log'
import { NavigationService } from '../core/NavigationService'
import { openChat } from '../core/openChat'
import { factsOf } from '../core/routes'
import { pause, timerAction } from '../core/timers'
import { getInitialLink, onLink, openUrl } from '../platform/links'
import { openAppSettings } from '../platform/notificationPermission'
import { wasRestarted } from '../platform/restart'
import { updateSetting } from '../state/settings'
import { signedInId, store } from '../state/store'
import { languageOf, updateStrings } from '../state/strings'
import { openGallery } from './gallery/galleryStore'

const { navigate, navigateByName, goBack } = NavigationService

const SOON_MS = 100

/** Some screens are opened a moment later, once the app has come to the front. */
const soon = (action: () => void) => timerAction(action, SOON_MS)

const openBlog = (tags: Record<string, string>, query: string) =>
  soon(() => navigate('BlogScreen', { urlPath: Object.values(tags).join('/') + query }))

function openByName(asked: string, params: object) {
  const isGuest = !signedInId()
  const { isForCustomers, linkOpens } = factsOf(asked)
  if (isGuest && isForCustomers) return navigate('Login')
  if (!isGuest && factsOf(linkOpens ?? asked).greetsGuests) return navigate('Market')
  if (linkOpens) navigate(linkOpens)
  else navigateByName(asked, params)
}

const openScreen = (name: string) =>
  soon(() => openByName(name, name === 'BlogScreen' ? { urlPath: '' } : {}))

/** The date loads the page anew, even if the customer has moved on to another page in it. */
const openPayment = () => navigate('Payment', { date: Date.now() })

/** Opens a payment page only for the customer whose id is in the link. */
function openPaymentOf(userId: string, screen: string) {
  const customer = signedInId()
  if (customer && String(customer) === userId) openByName(screen, { userId })
}

function openInvitation(inviteCode: string, asked: string) {
  const language = languageOf(asked || 'th')
  store.dispatch(updateStrings(language))
  store.dispatch(updateSetting('langId', language))
  soon(() => navigate('SignUpInvitation', { inviteCode, language }))
}

async function openSystemSettings() {
  try {
    await openAppSettings()
  } catch (error) {
    logError('openAppSettings', error)
  }
}

const freshchatShowConversations = (type: string) => openChat(type === 'end-user')

const links = [
  linkRoute('/item/:id', ({ id }) =>
    navigate('ProductDetail', {
      item_id: id,
      item: null,
      fromPost: undefined,
    }),
  ),
  // The name in the link may contain a question mark. The rest of the name is then in `query`.
  linkRoute('/campaign/:id/:name', ({ id, name }, query) =>
    navigate('MarketBannerListItem', {
      item: {
        campaign_id: id,
        campaign_name: name + query,
        campaign_type: 'campaign',
        banner_type: 'Internal',
      },
      setSearchVisible: goBack,
    }),
  ),
  linkRoute('/post/:id', ({ id }) => navigate('PostDetail', { postId: id })),
  linkRoute('/market/:slug', ({ slug }) =>
    navigate('ProductCategory', {
      name: slug,
      category: slug,
      subCategory: undefined,
      fromPost: undefined,
    }),
  ),
  linkRoute('/market/:slug/:subSlug', ({ slug, subSlug }) =>
    navigate('ProductCategory', {
      name: slug,
      category: slug,
      subCategory: subSlug,
      fromPost: undefined,
    }),
  ),
  linkRoute('/blog/:tag_one', openBlog),
  linkRoute('/blog/:tag_one/:tag_two', openBlog),
  linkRoute('/blog/:tag_one/:tag_two/:tag_three', openBlog),
  linkRoute('/blog/:tag_one/:tag_two/:tag_three/:tag_four', openBlog),
  linkRoute('/blog/:tag_one/:tag_two/:tag_three/:tag_four/:tag_five', openBlog),
  linkRoute('/blog/:tag_one/:tag_two/:tag_three/:tag_four/:tag_five/:tag_six', openBlog),
  linkRoute('/section/:id/:name', ({ id, name }, query) =>
    navigate('MarketSectionListItem', {
      item: { campaign_id: id, campaign_name: name + query },
      setSearchVisible: goBack,
    }),
  ),
  linkRoute('/navigation/:screen', ({ screen }) => openScreen(screen)),
  linkRoute('/payment/:screen/:userId', ({ screen, userId }) => openPaymentOf(userId, screen)),
  linkRoute('/payment', openPayment),
  linkRoute('/settings', () => openByName('Setting', { resetScreen: true })),
  linkRoute('/registration/invitation/:inviteCode/:language', ({ inviteCode, language }) =>
    openInvitation(inviteCode, language),
  ),
  linkRoute('/settings/config', () => soon(openSystemSettings)),
  linkRoute('/settings/freshchat/:type', ({ type }) =>
    soon(() => freshchatShowConversations(type)),
  ),
  ...(__DEV__ ? [linkRoute('/gallery', openGallery)] : []),
]

/**
 * Opens the app's own links and leaves web pages to the system. Links with other schemes are
 * ignored: outside services have registered these schemes for this app, so the system would send
 * such links back to it for ever.
 */
async function handleUrl(url: string) {
  try {
    if (hasOwnLink(url)) evaluateUrl(url)
    else if (/^https?:/i.test(url)) await openUrl(url)
  } catch (error) {
    logError('handleUrl', error)
  }
}

const SETTLE_MS = 500

/**
 * Opens the link that started the app and all later ones. Links that arrive during the start wait
 * for the first screen, and each link waits for the one before, so that the last one stays in
 * front. Returns a function that stops this.
 */
export function handleDeepLink() {
  setLinkRoutes(links)
  let canOpen: Promise<unknown> = pause(SETTLE_MS).then(NavigationService.whenReady)
  function follow(url: string | null) {
    if (!url) return
    const opening = canOpen.then(() => void handleUrl(url))
    canOpen = opening.then(() => pause(SOON_MS))
  }
  // When the app has restarted itself, for example after a sign-out, this link was opened before.
  if (!wasRestarted()) getInitialLink().then(follow, (error) => logError('getInitialLink', error))
  return onLink(follow)
}
