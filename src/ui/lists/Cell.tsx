import type { ComponentType } from 'react'

/** Phones order what they read by where it stands: the list's own cells will do. */
export const Cell: ComponentType<{ index: number }> | undefined = undefined
