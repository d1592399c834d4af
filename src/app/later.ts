/**
 * What browsers load after the first screen. It is one piece, since what two pieces had in common
 * would come before it.
 */
export { ChatButton } from '../engagement/ChatButton'
export { PushNotifications } from '../engagement/push/PushNotifications'
export { Companions } from './Companions'
export { screens } from './screens'
