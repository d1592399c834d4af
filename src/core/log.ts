/** An address as a log may show it: its path alone, since query values can be personal. */
export const pathOf = (url = '') => url.replace(/^[a-z][\w+.-]*:\/\/[^/?#]*/i, '').split(/[?#]/)[0]

interface FailedRequest {
  method?: string
  url?: string
}

/**
 * Writes that something failed, and nothing of what was sent or received: only the method, the path
 * and the status of a request, and the message of the error.
 */
export function logError(label: string, error: unknown): void {
  console.warn(`${label} ~ error`, describe(error))
}

function describe(error: unknown): string {
  if (typeof error !== 'object' || error === null) return withoutQueries(String(error))
  // Engines quote the text that they could not parse.
  if (error instanceof SyntaxError) return 'SyntaxError'
  const { config, status, message } = error as {
    config?: FailedRequest
    status?: number
    message?: unknown
  }
  return [
    config?.method?.toUpperCase(),
    config?.url && pathOf(config.url),
    status,
    typeof message === 'string' && withoutQueries(message),
  ]
    .filter(Boolean)
    .join(' ')
}

const withoutQueries = (text: string) => text.replace(/\?[^\s"')]+/g, '')
