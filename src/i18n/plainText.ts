import type { Translate, Values } from './translator'

const BREAK = / *<br *\/?> */gi

/**
 * A looked-up text as people read it: "<br />" becomes a line break. With a count, one of the alternatives
 * "none | one | many" or "one | many" is taken: `plainText(t('brv_label_shift_s', { x: 3 }), 3)` is "3 shifts".
 */
export function plainText(text: string, count?: number) {
  return (count === undefined ? text : alternative(text.split('|'), count)).replace(BREAK, '\n')
}

/** With a capital first letter and no other. */
export const sentenceCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase()

/** Before the words of a key. */
const FAMILY = /^brv_((label|toast|alert)_)?/

/**
 * The text of a key that was made from what the server says. Newer servers know states, reasons and news that have no text
 * yet: people read the words of the key then, "On hold" for "brv_label_on_hold".
 */
export function wordsOf(translate: Translate, key: string, values?: Values) {
  const text = translate(key, values)
  return text === key && FAMILY.test(key) ? sentenceCase(key.replace(FAMILY, '').replaceAll('_', ' ')) : text
}

function alternative(alternatives: string[], count: number) {
  const [one, many] = alternatives
  const forms = alternatives.length === 2 ? [many, one, many] : alternatives
  return (forms[Math.min(count, forms.length - 1)] ?? '').trim()
}
