import { Alert } from '../../../platform/alert'
import { openUrl } from '../../../platform/links'
import type { Strings } from '../../../strings/texts'

/** Opens a page's link in the browser or another app, and says so when there is none for it. */
export async function openOutside(
  address: string,
  { error, contactCustomerServiceDescription, ok }: Strings,
) {
  try {
    await openUrl(address)
  } catch {
    Alert.alert(error, contactCustomerServiceDescription, [{ text: ok }], { cancelable: false })
  }
}
