import { log } from '@/platform/log'

/** Errors name the address that failed. What follows its "?" may open the file for anybody: it isn't logged. */
export const logFailure = (what: string, error: unknown) => log.error(what, String(error).replace(/\?\S*/g, ''))
