/**
 * The code that browsers load after the first screen: half of the app. It is a single file, because
 * code that two such files share is loaded before the first screen. With a file for each screen,
 * browsers would load 0.86 MB before it instead of 0.56 MB, compressed.
 */
export { ChatButton } from '../engagement/ChatButton'
export { PushNotifications } from '../engagement/push/PushNotifications'
export { Companions } from './Companions'
export { screens } from './screens'
