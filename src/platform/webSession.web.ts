import type * as phone from './webSession'

const PATIENCE_MS = 3000

/** Out of a page's reach, the cookie is taken back when its sign-in page is asked for by nobody. */
export const endWebSession: typeof phone.endWebSession = async (signInPage) => {
  await fetch(signInPage, {
    headers: { client_type: 'webview' },
    credentials: 'include',
    redirect: 'manual',
    // A later answer could take back the cookie of the next customer.
    signal: AbortSignal.timeout(PATIENCE_MS),
  })
}
