import * as Sentry from '@sentry/react-native'

export type CrashUser = Sentry.User

/**
 * On iOS, the SDK would also record all requests natively, with their query values:
 * `beforeBreadcrumb` does not see those records.
 */
const iosOptions = { enableNetworkBreadcrumbs: false }

export function startCrashReporting({ dsn, environment }: { dsn: string; environment: string }) {
  if (!dsn) {
    console.info('Crash reporting is off: this build has no address for it.')
    return
  }
  Sentry.init({
    ...iosOptions,
    dsn,
    environment,
    debug: false,
    // Query values can be personal, so a breadcrumb keeps only the address before them.
    beforeBreadcrumb: (entry) =>
      typeof entry.data?.url === 'string'
        ? { ...entry, data: { ...entry.data, url: entry.data.url.split('?')[0] } }
        : entry,
  })
}

export const setCrashUser = (user: CrashUser | null) => Sentry.setUser(user)

export const captureException = (error: unknown, type: string) =>
  Sentry.captureException(error, { tags: { type } })
