import type { Page } from 'playwright-core'

/** On the stage one address serves the app and the pages in its frames, which browsers warn of. */
const isAboutStage = (text: string) => text.startsWith('An iframe which has both allow-scripts')

/** Everything that the console holds against the app, from now on. */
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
