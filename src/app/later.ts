/**
 * The code that browsers load after the first screen. It is a single chunk: the bundler would move
 * what two chunks share into the code for the first screen.
 */
export { ChatButton } from '../engagement/ChatButton'
export { PushNotifications } from '../engagement/push/PushNotifications'
export { Companions } from './Companions'
export { screens } from './screens'
