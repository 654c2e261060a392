// The interface texts that the translation service serves, and the copy of them on this device.
import { i18n, serveTexts, type DictionarySet } from '@/i18n'
import { log } from '@/platform/log'
import { AsyncStorage, stored } from '@/platform/storage'
import { axiosGetRequest } from './client/gateway'
import { VERBIAGE_GENERATE, VERBIAGE_LAST_UPDATE } from './constants/urls'

/** Only ever compared: another `verbiages` means other texts. */
type LastUpdate = { verbiages?: unknown }

/**
 * The texts of all languages. A stored copy is answered at once; newer texts are fetched meanwhile and show as soon
 * as they are here. Never fails: without copy and network, the built-in texts are answered.
 */
export async function getVerbiage(language: string): Promise<DictionarySet> {
  try {
    const copy = await stored<DictionarySet>('verbiage')
    if (!hasTexts(copy)) return (await update()) ?? i18n
    void refresh(language)
    return copy
  } catch (error) {
    log.error('Served texts are out of reach', error)
    return i18n
  }
}

async function refresh(language: string) {
  try {
    const [known, storedLanguage] = await Promise.all([
      stored<LastUpdate>('last_updated_verbiage'),
      stored<string>('language'),
    ])
    const texts = await update(language === storedLanguage ? known : null)
    if (texts) serveTexts(texts)
  } catch (error) {
    log.error('Served texts could not be refreshed', error)
  }
}

/** Downloads the texts unless they are still those of the `known` update. */
async function update(known: LastUpdate | null = null) {
  const latest = (await get(VERBIAGE_LAST_UPDATE, 3000)) as LastUpdate | undefined
  if (known?.verbiages && known.verbiages === latest?.verbiages) return undefined
  const texts = await makeApicall()
  // Only now: a marker without its texts would hide them until the next change.
  if (texts && latest) await AsyncStorage.set('last_updated_verbiage', latest)
  return texts
}

/** Downloads and stores the texts of all languages; nothing when the service doesn't answer with texts. */
export async function makeApicall() {
  const texts = await get(`${VERBIAGE_GENERATE}&locales=en,se`)
  if (!hasTexts(texts)) return undefined
  await AsyncStorage.set('verbiage', texts)
  return texts
}

async function get(url: string, timeout?: number) {
  const { data } = await axiosGetRequest({ url, otherUrl: true, shouldAuth: false, timeout })
  return data
}

const hasTexts = (texts: unknown): texts is DictionarySet => Boolean((texts as DictionarySet | null | undefined)?.en)

export { getVerbiage as useGetVerbiage }
