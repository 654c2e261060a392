// Crash reports through Sentry.
import * as Sentry from '@sentry/react-native'
import type { ComponentType } from 'react'
import { log } from './log'

/**
 * A report tells what went before, but of nobody: neither what the app has logged nor what follows an address's "?",
 * which may be a name that somebody searched for.
 */
function withoutPersonalData(breadcrumb: Sentry.Breadcrumb): Sentry.Breadcrumb | null {
  if (breadcrumb.category === 'console') return null
  const { url } = breadcrumb.data ?? {}
  return typeof url === 'string' ? { ...breadcrumb, data: { ...breadcrumb.data, url: url.split('?')[0] } } : breadcrumb
}

/** iPhones would note each request once more by themselves, whole. The library hands this on without knowing it. */
const IOS = { enableNetworkBreadcrumbs: false }

export function startCrashReports(dsn: string) {
  Sentry.init({
    ...IOS,
    dsn,
    enabled: Boolean(dsn),
    enableAutoSessionTracking: true,
    sessionTrackingIntervalMillis: 10_000,
    beforeBreadcrumb: withoutPersonalData,
  })
}

export const reportsCrashes = (Root: ComponentType) => Sentry.wrap(Root as ComponentType<Record<string, unknown>>)

/** For an error after which the app goes on. One that was thrown while drawing names the components around it. */
export function reportError(error: unknown, componentStack?: string | null) {
  log.error('Caught', error)
  // What else is thrown may be somebody's record.
  const report = error instanceof Error ? error : new Error(`Thrown, though no error: ${typeof error}`)
  Sentry.captureException(report, { contexts: { react: { componentStack } } })
}
