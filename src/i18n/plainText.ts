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

function alternative(alternatives: string[], count: number) {
  const [one, many] = alternatives
  const forms = alternatives.length === 2 ? [many, one, many] : alternatives
  return (forms[Math.min(count, forms.length - 1)] ?? '').trim()
}
