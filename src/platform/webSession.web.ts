import type * as phone from './webSession'

const PATIENCE_MS = 3000

/**
 * A page cannot delete the session cookie itself. So it requests the sign-in page without a
 * session, and the server deletes the cookie.
 */
export const endWebSession: typeof phone.endWebSession = async (signInPage) => {
  await fetch(signInPage, {
    headers: { client_type: 'webview' },
    credentials: 'include',
    redirect: 'manual',
    // A later answer could delete the cookie of the next customer.
    signal: AbortSignal.timeout(PATIENCE_MS),
  })
}
