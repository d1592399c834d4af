import { openUrl } from '../platform/links'

/** Opens an address outside the app. A failure is only logged. */
export async function handleOpenUrl(address?: string) {
  if (!address) return
  try {
    await openUrl(address)
  } catch {
    console.warn('url not support', address.replace(/[?#].*$/, ''))
  }
}
