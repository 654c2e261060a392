// The browser is for development: its console shows what went wrong.
import type { ComponentType } from 'react'
import { log } from './log'

export function startCrashReports(_dsn: string) {}

export const reportsCrashes = (Root: ComponentType) => Root

export const reportError = (error: unknown, _componentStack?: string | null) => log.error('Caught', error)
