/**
 * Names the two modes and derives the type of a mode from them.
 */
export const MODE_TYPES = { SANDBOX: 'sandbox', LIVE: 'live' } as const

export type AppMode = (typeof MODE_TYPES)[keyof typeof MODE_TYPES]
