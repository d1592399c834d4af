import type * as phone from './webSession'

/** Out of a page's reach, the cookie is taken back when its sign-in page is asked for by nobody. */
export const endWebSession: typeof phone.endWebSession = async (signInPage) => {
  await fetch(signInPage, {
    headers: { client_type: 'webview' },
    credentials: 'include',
    redirect: 'manual',
  })
}
