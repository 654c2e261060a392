// The browser is for development: its console shows what went wrong.
import type { ComponentType } from 'react'

export function startCrashReports(_dsn: string) {}

export const reportsCrashes = (Root: ComponentType) => Root
