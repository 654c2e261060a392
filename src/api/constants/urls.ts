/*
 * Builds the addresses of two endpoints on one configured base when the module loads.
 */
import { settings } from '@/platform/settings'

/** Its callers append "&locales=en,se". */
export const VERBIAGE_GENERATE = `${settings.VERBIAGE_BASE}/api/v3/generate?tag=brv`
export const VERBIAGE_LAST_UPDATE = `${settings.VERBIAGE_BASE}/api/v3/last-update`
