/**
 * Calls `goBack` for each press of the browser's Back that no dialog, sheet or screen has used.
 * `goBack` returns false when no screen is left to go back to. All functions in this file do
 * nothing on phones, which have no browser history.
 */
export const followBrowserBack = (_goBack: () => boolean) => () => {}

/**
 * Call this with the number of screens behind the open one, so that the browser history has an
 * entry for each of them.
 */
export const keepWayBack = (_screensBehind: number) => {}

/**
 * For dialogs and sheets: while one is open, the next press of the browser's Back closes it and
 * leaves the screen below as it is.
 */
export const useWayOut = (_isOpen: boolean) => {}
