// Older ways to the texts of the translation service. The app itself uses `getVerbiage`, which keeps a copy.
import { useMutation } from '@tanstack/react-query'
import { changeLanguage, serveTexts, type Dictionary } from '@/i18n'
import { log } from '@/platform/log'
import { stored } from '@/platform/storage'
import { queryClient } from './client/queryClient'
import { makeApicall } from './verbiage'

async function download() {
  const texts = await makeApicall()
  if (!texts) throw new Error('The translation service is out of reach')
  return texts
}

/** Reads the texts of all languages into the cache, under "verbiage". */
export const useGetVerbiage = () =>
  useMutation({
    async mutationFn() {
      const texts = await download()
      queryClient.setQueryData(['verbiage'], texts)
      return texts
    },
  })

/** The texts by language, in the form that some other translators read; none when they are out of reach. */
export async function generateLang(): Promise<Record<string, { translation: Dictionary }>> {
  try {
    const texts = Object.entries(await download())
    return Object.fromEntries(texts.map(([language, translation]) => [language, { translation }]))
  } catch (error) {
    log.error('generateLang error', error)
    return {}
  }
}

/** Shows the served texts, in the stored language. */
export async function setupVerbiage() {
  try {
    serveTexts(await download())
    await changeLanguage((await stored<string>('language')) ?? 'en')
  } catch (error) {
    log.error('setupVerbiage error', error)
  }
}
