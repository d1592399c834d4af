/**
 * Phones have a back button in place of a history: there these do nothing. In the browser `goBack`
 * runs for each press of Back, and says whether there was anything to go back to.
 */
export const followBrowserBack = (_goBack: () => boolean) => () => {}

/** Tells how many screens lie behind the one that is shown. */
export const keepWayBack = (_screensBehind: number) => {}

/** What opens over a screen is closed by the next press of Back, and the one after leads on as before. */
export const useWayOut = (_isOpen: boolean) => {}
