import { focusManager, QueryClient, useQuery } from '@tanstack/react-query'
import { isAxiosError } from 'axios'
import { AppState } from 'react-native'

import { apiService, type HttpReply, type RequestConfig } from './http'
import { logError } from './log'
import { isRecord, textOf } from './serverValues'

/**
 * The app's one cache of server replies. For a new customer the store empties it: replies that are
 * still on their way are dropped, and open screens ask again.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    // By default, the cache holds requests back while offline and sends them later by itself.
    queries: { networkMode: 'always' },
    mutations: { networkMode: 'always' },
  },
})
export const queryCache = queryClient.getQueryCache()

// Phones have no window that tells the cache when the app comes back to the front.
focusManager.setEventListener((setFocused) => {
  const appState = AppState.addEventListener('change', (state) => setFocused(state === 'active'))
  return () => appState.remove()
})

/** What a service returns when it has no reply. */
export interface ServiceFailure {
  error: {
    message: string
    /** Missing when the server did not answer at all. */
    status?: number
    /** The body of the server's answer. */
    body?: unknown
  }
}

export const isFailure = (reply: object): reply is ServiceFailure => 'error' in reply

/** The reply itself, or undefined for a failure. */
export const answered = <Reply extends object>(reply: Reply | ServiceFailure | undefined) =>
  reply && !isFailure(reply) ? reply : undefined

/**
 * The server's own words for a refusal, in a reply or in a failure. The base API has `messages`, the
 * services have `message`; each may be one text or several, and some come wrapped in a record.
 */
export function refusalsOf(reply: unknown): string[] {
  if (!isRecord(reply)) return []
  if (isRecord(reply.error)) return refusalsOf(reply.error.body)
  return [reply.messages ?? reply.message].flat().flatMap((message) => {
    const words = textOf(isRecord(message) ? message.message : message)
    return words ? [words] : []
  })
}

/** The server's own words for a refusal. When there are several, the first one. */
export const refusalOf = (reply: unknown): string | undefined => refusalsOf(reply)[0]

/**
 * Whether the session or this version of the app has expired. The HTTP client has already led the
 * customer to the sign-in or the store, so no message is needed. A failure with a body is
 * different: the server refused a former token, and the present session goes on.
 */
export const hasExpired = (error: ServiceFailure['error']) =>
  (error.status === 401 || error.status === 203) && error.body === undefined

/** Turns a failure into a rejected promise, which is how the query cache recognises one. */
export const replyOrReject = <Reply extends object>(reply: Reply | ServiceFailure) =>
  isFailure(reply) ? Promise.reject<Reply>(reply.error) : reply

/**
 * Throws unless the reply holds a record: a gateway between the app and the service may answer with
 * an HTML page. Only a GET needs a body; a POST, PUT or DELETE may have none.
 */
function checkRecord({ data }: { data: unknown }, { method = 'GET' }: RequestConfig) {
  const isDone = !data && method.toUpperCase() !== 'GET'
  if (!isDone && (typeof data !== 'object' || data === null)) {
    throw new Error('The reply is no record')
  }
}

/**
 * Calls the server and gives the body of its reply, or a record with `error`; it never fails. The
 * name is for the log.
 */
export async function service<Body extends object>(
  name: string,
  request: RequestConfig,
): Promise<Body | ServiceFailure> {
  try {
    const reply = await apiService<Body | ''>(request)
    if ('is_success' in reply) {
      return { error: { message: reply.messages[0], status: reply.code } }
    }
    checkRecord(reply, request)
    return reply.data || ({} as Body)
  } catch (error) {
    logError(name, error)
    return { error: reasonOf(error) }
  }
}

const reasonOf = (error: unknown): ServiceFailure['error'] =>
  isAxiosError(error)
    ? { message: error.message, status: error.response?.status, body: error.response?.data }
    : { message: error instanceof Error ? error.message : String(error) }

/** The cached entry that holds `initialData` until the first reply comes. */
interface InitialReply<Body> {
  config: RequestConfig
  data: Body
  headers: object
  status: 200
  statusText: 'InitialData'
}

type CachedReply<Body> = HttpReply<Body> | InitialReply<Body>

interface RequestOptions<Body> {
  initialData?: Body
  /** Called when a request takes longer than `SLOW_MS`. The request goes on. */
  onLoadingSlow?: () => void
  /** Whom or what the reply is for. It is part of the cache key and is never sent. */
  cachedFor?: object
  /** A screen that opens uses a cached reply that is younger than this, and does not ask again. */
  freshForMs?: number
}

const SLOW_MS = 5000

/**
 * The cache never asks again by itself: not after a failure, and not when the app comes back to the
 * front or the device to the network.
 */
const askedOnce = {
  retry: false,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
} as const

const requestKey = (config: RequestConfig | null | false | undefined, cachedFor?: object) => [
  'request',
  config ? JSON.stringify(config) : null,
  cachedFor,
]

/**
 * Sends a request before the screen opens that makes it by `useRequest`. The screen needs
 * `freshForMs`, or it asks again.
 */
export function requestAhead(config: RequestConfig, { cachedFor }: { cachedFor?: object } = {}) {
  void queryClient.prefetchQuery({
    queryKey: requestKey(config, cachedFor),
    queryFn: () => send(config),
    gcTime: Infinity,
    ...askedOnce,
  })
}

async function send<Body>(request: RequestConfig, onLoadingSlow?: () => void) {
  const slow = onLoadingSlow && setTimeout(onLoadingSlow, SLOW_MS)
  try {
    const reply = await apiService<Body>(request)
    // An `ExpiryNotice` in place of the reply has `is_success` and no body to check.
    if (!('is_success' in reply)) checkRecord(reply, request)
    return reply
  } catch (error) {
    throw reasonOf(error)
  } finally {
    clearTimeout(slow)
  }
}

/**
 * Sends a request when a screen first needs it. All screens with the same request share the reply.
 * Without a `config`, nothing is sent.
 */
export function useRequest<Body>(
  config: RequestConfig | null | false | undefined,
  { initialData, onLoadingSlow, cachedFor, freshForMs }: RequestOptions<Body> = {},
) {
  const queryKey = requestKey(config, cachedFor)

  const { data, error, isFetching, refetch } = useQuery<CachedReply<Body>, ServiceFailure['error']>(
    {
      queryKey,
      queryFn: () => send<Body>(config as RequestConfig, onLoadingSlow),
      enabled: Boolean(config),
      initialData:
        config && initialData !== undefined
          ? { config, data: initialData, headers: {}, status: 200, statusText: 'InitialData' }
          : undefined,
      staleTime: freshForMs,
      gcTime: Infinity,
      ...askedOnce,
    },
    queryClient,
  )

  /** Sends the request again now. */
  async function revalidate() {
    if (config) await refetch()
  }

  return {
    data: data?.data,
    error: error ?? undefined,
    isValidating: isFetching,
    isLoading: isFetching,
    response: data,
    revalidate,
    /** Replaces the cached reply, or asks for a fresh one. */
    async mutate(reply?: CachedReply<Body>) {
      if (reply) queryClient.setQueryData(queryKey, reply)
      else await revalidate()
    },
  }
}

/** The result of `useReading`. `useRequest` returns the same fields and some more. */
export interface Reading<Body> {
  /** The last good reply. Each reply is a new object, even when its content is the same. */
  data?: Body
  isLoading: boolean
  /** Why the last attempt failed. */
  error?: ServiceFailure['error']
  /** Asks again now. While the first reply is still on its way, it waits for that one instead. */
  revalidate: () => Promise<void>
}

type ReadingKey = readonly [operation: string, ...values: unknown[]]
type Ask<Body> = (request: { signal: AbortSignal }) => Promise<Body | ServiceFailure>

const readingOf = <Body extends object>(key: ReadingKey, ask: Ask<Body>) => ({
  queryKey: key,
  queryFn: async (request: { signal: AbortSignal }) => replyOrReject(await ask(request)),
  structuralSharing: false,
  ...askedOnce,
})

/**
 * Calls a service before the screen opens that asks it by `useReading`. The screen needs
 * `freshForMs`, or it asks again.
 */
export function readAhead<Body extends object>(key: ReadingKey, ask: Ask<Body>) {
  void queryClient.prefetchQuery({ ...readingOf(key, ask), gcTime: Infinity })
}

/**
 * Calls a service when a screen opens or the `key` changes, and after that only by `revalidate`.
 * The key names the operation and the values that select the data. If `ask` passes its `signal` on,
 * the request is cancelled when the screen closes.
 */
export function useReading<Body extends object>(
  key: ReadingKey,
  ask: Ask<Body>,
  {
    enabled = true,
    freshForMs,
  }: {
    enabled?: boolean
    /**
     * Keeps the reply for the next screen, which shows it at once and asks again only when it is
     * older than this.
     */
    freshForMs?: number
  } = {},
): Reading<Body> {
  const { data, error, isFetching, refetch } = useQuery<Body, ServiceFailure['error']>(
    {
      ...readingOf(key, ask),
      enabled,
      staleTime: freshForMs,
      gcTime: freshForMs === undefined ? 0 : Infinity,
    },
    queryClient,
  )
  return {
    data,
    isLoading: isFetching,
    error: error ?? undefined,
    async revalidate() {
      await refetch()
    },
  }
}
