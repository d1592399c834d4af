import { Alert } from '../../../platform/alert'
import { openUrl } from '../../../platform/links'
import { store } from '../../../state/store'
import { stringsOf } from '../../../state/strings'

/** Says that this device has no app for a link. */
export function sayNoApp() {
  const { error, contactCustomerServiceDescription, ok } = stringsOf(store.getState())
  Alert.alert(error, contactCustomerServiceDescription, [{ text: ok }], { cancelable: false })
}

/** Opens a page's link in the browser or another app, and says so when there is none for it. */
export const openOutside = (address: string) => openUrl(address).catch(sayNoApp)
