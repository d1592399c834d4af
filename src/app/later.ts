/**
 * The code that browsers load after the first screen, which is half of all. It is a single file:
 * the bundler puts what two such files share before the first screen. With a file for each screen,
 * 0.86 MB would be loaded before it instead of 0.56 MB, packed.
 */
export { ChatButton } from '../engagement/ChatButton'
export { PushNotifications } from '../engagement/push/PushNotifications'
export { Companions } from './Companions'
export { screens } from './screens'
