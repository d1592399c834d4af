import { focusManager, QueryClient, useQuery } from '@tanstack/react-query'
import { isAxiosError } from 'axios'
import { AppState } from 'react-native'

import { apiService, type HttpReply, type RequestConfig } from './http'
import { logError } from './log'
import { isRecord, textOf } from './values'

/**
 * The app's one cache of server replies. For a new customer the store empties it: replies that are
 * still on their way are dropped, and open screens ask again.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    // Otherwise requests would wait while offline and leave by themselves later.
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

/** Why a service has no reply. */
export interface ServiceFailure {
  error: {
    message: string
    /** Missing when the server did not answer at all. */
    status?: number
    /** What the server answered. */
    body?: unknown
  }
}

export const isFailure = (reply: object): reply is ServiceFailure => 'error' in reply

/** The reply itself, or nothing in place of a failure. */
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

/** The first of them counts. */
export const refusalOf = (reply: unknown): string | undefined => refusalsOf(reply)[0]

/**
 * The session or this version of the app has ended, and the customer sees that already. A refusal
 * with a body is the server's own, to a former token: the present session goes on.
 */
export const hasExpired = (error: ServiceFailure['error']) =>
  (error.status === 401 || error.status === 203) && error.body === undefined

/** The cache knows a failure by a promise that is rejected. */
export const replyOrReject = <Reply extends object>(reply: Reply | ServiceFailure) =>
  isFailure(reply) ? Promise.reject<Reply>(reply.error) : reply

/**
 * Fails unless the reply holds a record. A gateway on the way may answer with a page of its own, and
 * a reading without a body has nothing to show. What was sent or deleted needs no answer.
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

/** What stands in the cache before the first reply when a screen knows what to show until then. */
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
  /** Told when a request takes longer than five seconds; it goes on all the same. */
  onLoadingSlow?: () => void
  /** Whom or what the reply is for. It only tells cached replies apart and is never sent. */
  cachedFor?: object
  /** A reply that came so recently is not asked for again by a screen that opens. */
  freshForMs?: number
}

const SLOW_MS = 5000

/** Nothing asks again by itself: not a failure, the app that comes back to the front or a new connection. */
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

/** Asks ahead for what a screen is about to ask by `useRequest`, if that lets replies stay fresh. */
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
    // Once the session has ended, a notice stands in place of the reply.
    if (!('is_success' in reply)) checkRecord(reply, request)
    return reply
  } catch (error) {
    throw reasonOf(error)
  } finally {
    clearTimeout(slow)
  }
}

/**
 * Ties a screen to one request: it is sent when the screen first needs it, and all screens that ask
 * for the same share the reply. Nothing is asked while there is no `config`.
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

/** What every reading on a screen gives; `useRequest` gives a little more. */
export interface Reading<Body> {
  /** The last good reply; each one is a new record, also when it says the same as before. */
  data?: Body
  isLoading: boolean
  /** Why the last attempt failed. */
  error?: ServiceFailure['error']
  /** Asks again now; while the first reply is still on its way, waits for that one. */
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

/** Asks ahead for what a screen is about to ask by `useReading`, if that lets replies stay fresh. */
export function readAhead<Body extends object>(key: ReadingKey, ask: Ask<Body>) {
  void queryClient.prefetchQuery({ ...readingOf(key, ask), gcTime: Infinity })
}

/**
 * Ties a screen to a service: it is asked when the screen opens or its `key` changes, and again only
 * by `revalidate`. The key names the operation and the values that select the data. An
 * `ask` that hands its `signal` on takes the request back when the screen closes.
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
