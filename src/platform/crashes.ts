// Crash reports through Sentry.
import * as Sentry from '@sentry/react-native'
import type { ComponentType } from 'react'

export function startCrashReports(dsn: string) {
  Sentry.init({ dsn, enabled: Boolean(dsn), enableAutoSessionTracking: true, sessionTrackingIntervalMillis: 10_000 })
}

export const reportsCrashes = (Root: ComponentType) => Sentry.wrap(Root as ComponentType<Record<string, unknown>>)
