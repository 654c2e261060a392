import { builtIn } from './translator'

export { plainText, sentenceCase, wordsOf } from './plainText'
export {
  changeLanguage,
  routeName,
  serveTexts,
  startTexts,
  t,
  useLanguage,
  useRouteName,
  useT,
  type Dictionary,
  type DictionarySet,
  type Language,
  type Values,
} from './translator'

/** The app's own texts as a table among the constants. */
export const i18n = {
  en: builtIn.en,
  get se() {
    return builtIn.se
  },
  /** "{name}" as "{{name}}", the form that some other translators read. */
  staticTranslate: (text?: string) => (typeof text === 'string' ? text.replace(/[{}]/g, '$&$&') : text),
}
