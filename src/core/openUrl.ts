import { openUrl } from '../platform/links'

/** Opens an address outside the app; one that the system cannot open is only written down. */
export async function handleOpenUrl(address?: string) {
  if (!address) return
  try {
    await openUrl(address)
  } catch {
    console.warn('url not support', address.replace(/[?#].*$/, ''))
  }
}
