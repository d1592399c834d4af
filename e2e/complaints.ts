import type { Page } from 'playwright-core'

/**
 * In whole-app runs, the app and the pages in its frames have the same address, which browsers warn
 * about.
 */
const isAboutStage = (text: string) => text.startsWith('An iframe which has both allow-scripts')

/** Collects the warnings and errors of the browser's console from now on. */
export function complaintsOf(page: Page) {
  const complaints: string[] = []
  page.on('console', (message) => {
    const text = message.text()
    const isComplaint = ['warning', 'error'].includes(message.type())
    if (isComplaint && !isAboutStage(text)) complaints.push(text)
  })
  page.on('pageerror', (error) => complaints.push(String(error.stack)))
  return complaints
}
