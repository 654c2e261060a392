// The texts of the app in the current language. Built-in ones serve at once; served ones are laid over them.
import { useSyncExternalStore } from 'react'
import type { RegisteredName, TranslatedRoute } from '@/app/routes'
import { log } from '@/platform/log'
import { AsyncStorage, stored } from '@/platform/storage'
import { en } from './en'

export type Language = 'en' | 'se'
/** A key is one whole string, dots included. A null text shows as nothing. */
export type Dictionary = Readonly<Record<string, string | null>>
export type DictionarySet = Partial<Record<Language, Dictionary>>
/** What fills the placeholders of a text: { name } fills "{name}". */
export type Values = Readonly<Record<string, string | number | null | undefined>>
export type Translate = (key: string, values?: Values) => string

/** The app's own texts. The Swedish ones are empty until Swedish is first chosen. */
export const builtIn: Record<Language, Dictionary> = { en, se: {} }

const routeNames = new Map<string, string>()
let served: DictionarySet = {}
let wanted: Language = 'en'
let current = textsOf('en')
const listeners = new Set<() => void>()

/** The lookup of the moment, for code outside React. Components and hooks take theirs from `useT`. */
export const t: Translate = (key, values) => current.t(key, values)

/**
 * The lookup for components and hooks. It is another function whenever language or texts change, so whatever was
 * drawn or remembered with it is made anew.
 */
export const useT = () => useSyncExternalStore(subscribe, () => current.t)

export const useLanguage = () => useSyncExternalStore(subscribe, () => current.language)

/**
 * The name under which the route of that key is registered: its text in the current language. It stays the same as
 * long as the language does, so newly served texts never close a screen.
 */
export const routeName = <Key extends TranslatedRoute>(key: Key) => current.routeName(key)

/** `routeName` for navigators: they draw again when the language changes. */
export const useRouteName = () => useSyncExternalStore(subscribe, () => current.routeName)

/** Switches once the texts are at hand, so that nobody sees keys. Storing the choice is up to the caller. */
export async function changeLanguage(code: string) {
  const language = languageOf(code)
  wanted = language
  if (language === 'se') await loadSwedish()
  if (wanted === language) show(language)
}

/** Lays texts from the translation service over the built-in ones, on open screens too. */
export function serveTexts(texts: DictionarySet) {
  served = texts
  show(current.language)
}

/**
 * Shows the texts of the stored language, then those that `load` finds. Resolves as soon as the built-in ones show.
 */
export async function startTexts(load: (language: string) => Promise<DictionarySet>) {
  const language = await storedLanguage()
  if (language !== current.language) await changeLanguage(language)
  void load(language).then(serveTexts)
}

async function storedLanguage() {
  try {
    const language = await stored<string>('language')
    if (!language) await AsyncStorage.set('language', 'en')
    return language ?? 'en'
  } catch (error) {
    log.error('The stored language is out of reach', error)
    return 'en'
  }
}

async function loadSwedish() {
  try {
    builtIn.se = (await import('./se')).se
  } catch (error) {
    log.error('The Swedish texts are out of reach', error)
  }
}

/** A region counts for nothing ("se-SE" is "se"), and an unknown language is English. */
const languageOf = (code: string): Language => (code.split(/[-_]/)[0] === 'se' ? 'se' : 'en')

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

function show(language: Language) {
  current = textsOf(language)
  listeners.forEach((listener) => listener())
}

function textsOf(language: Language) {
  const english = [served.en ?? {}, builtIn.en]
  const layers = language === 'en' ? english : [served.se ?? {}, builtIn.se, ...english]
  const translate: Translate = (key, values) => {
    const texts = layers.find((layer) => Object.hasOwn(layer, key))
    const text = texts ? texts[key] : key
    return text && values ? fill(text, values) : (text ?? '')
  }
  return {
    language,
    t: translate,
    routeName: <Key extends TranslatedRoute>(key: Key) => {
      const id = `${language} ${key}`
      const name = routeNames.get(id) ?? (translate(key) || builtIn[language][key] || builtIn.en[key] || key)
      routeNames.set(id, name)
      return name as RegisteredName<Key>
    },
  }
}

/** Values go in as they are. A placeholder that nobody names stays; one named without a value becomes empty. */
const fill = (text: string, values: Values) =>
  text.replace(/\{([^{}]+)\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  )
