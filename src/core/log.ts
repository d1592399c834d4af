/** An address as a log may show it: only the path, since query values can be personal. */
export const pathOf = (url = '') => url.replace(/^[a-z][\w+.-]*:\/\/[^/?#]*/i, '').split(/[?#]/)[0]

interface FailedRequest {
  method?: string
  url?: string
}

/**
 * Logs that something failed, but nothing that was sent or received: only the method, path and
 * status of a request, and the message of the error.
 */
export function logError(label: string, error: unknown): void {
  console.warn(`${label} ~ error`, describe(error))
}

function describe(error: unknown): string {
  if (typeof error !== 'object' || error === null) return withoutQueries(String(error))
  // The message of a SyntaxError may quote the text that could not be parsed.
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
