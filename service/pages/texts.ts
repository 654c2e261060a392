// The translation service: the app's own texts, or those of a file over them.
import { createHash } from 'node:crypto'
import { Hono } from 'hono'
import { en } from '../../src/i18n/en'
import { se } from '../../src/i18n/se'

export type Texts = { [language: string]: { [key: string]: string | null } }

/** The answer takes the place of what the app carries, so English is always whole. */
export const servedTexts = (file?: Texts): Texts => (file ? { ...file, en: { ...en, ...file.en } } : { en, se })

export function layOver(below: Texts, above: Texts): Texts {
  const languages = Object.keys({ ...below, ...above })
  return Object.fromEntries(languages.map((language) => [language, { ...below[language], ...above[language] }]))
}

export function textPages(current: () => Texts) {
  const app = new Hono()
  const marker = () => createHash('sha256').update(JSON.stringify(current())).digest('hex').slice(0, 16)

  app.get('/api/v3/last-update', (context) => context.json({ verbiages: marker() }))
  app.get('/api/v3/generate', (context) => {
    const wanted = (context.req.query('locales') ?? 'en,se').split(',').map((locale) => locale.trim())
    return context.json(Object.fromEntries(Object.entries(current()).filter(([locale]) => wanted.includes(locale))))
  })
  return app
}
