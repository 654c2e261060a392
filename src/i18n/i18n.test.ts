/*
 * Tests the lookup of texts first, then the dictionaries and the code that uses them. Language and
 * served texts are shared by the whole module, so they are reset before each test. The later tests
 * read the source files from disk: one finds quoted keys by pattern, another parses the code and
 * collects the sentences it looks up. A key or sentence that is used without its text therefore
 * fails here.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { act, renderHook } from '@testing-library/react-native'
import ts from 'typescript'
import { AsyncStorage, stored } from '@/platform/storage'
import { en } from './en'
import { changeLanguage, plainText, routeName, serveTexts, startTexts, t, useRouteName, useT, wordsOf } from './index'
import { se } from './se'

/**
 * Each entry stands for one case: null, empty, served in one language only, a key with dots, and a
 * key that is built in too.
 */
const SERVED = {
  en: {
    welcome: 'Hi {name}, {count} new',
    nothing: null,
    empty: '',
    english_only: 'English',
    'some.key with.dots': 'Found',
    brv_label_save: 'Keep',
  },
  se: { welcome: 'Hej {name}', nothing: null, brv_label_cancel: null },
}

// Tests switch the language and serve texts of their own, which would otherwise leak into the next
// one.
beforeEach(async () => {
  await changeLanguage('en')
  serveTexts(SERVED)
})
afterAll(() => serveTexts({}))

// Values go in literally and in one pass: a name of "{count} $& $1" is neither filled again nor
// read as a replacement pattern. A null value empties its placeholder, a missing one leaves it
// standing. The built-in Swedish "Spara" comes before the served English "Keep", yet a served null
// counts as an empty text and doesn't fall back. "toString" must not find the method that every
// object inherits.
test.each([
  ['en', 'welcome', { name: 'A & <b>', count: 2 }, 'Hi A & <b>, 2 new'],
  ['en', 'welcome', { name: '{count} $& $1', count: 0 }, 'Hi {count} $& $1, 0 new'],
  ['en', 'welcome', { name: null }, 'Hi , {count} new'],
  ['en', 'welcome', undefined, 'Hi {name}, {count} new'],
  ['en', 'some.key with.dots', undefined, 'Found'],
  ['en', 'nothing', { name: 'x' }, ''],
  ['en', 'empty', undefined, ''],
  ['en', 'My Bookings', undefined, 'My Bookings'],
  ['en', 'Dear {name}', { name: 'Anna' }, 'Dear Anna'],
  ['en', 'toString', undefined, 'toString'],
  ['en', 'brv_label_save', undefined, 'Keep'],
  ['en', 'Filters', undefined, 'Filters'],
  ['se', 'welcome', { name: 'Anna' }, 'Hej Anna'],
  ['se', 'english_only', undefined, 'English'],
  ['se', 'brv_label_save', undefined, 'Spara'],
  ['se', 'brv_label_cancel', undefined, ''],
  ['se-SE', 'Filters', undefined, 'Filter'],
  ['xx', 'brv_label_save', undefined, 'Keep'],
])('in %s, "%s" with %j reads "%s"', async (language, key, values, text) => {
  await changeLanguage(language)
  expect(t(key, values)).toBe(text)
})

// Three forms are for none, one and more; two are for one and anything else, so 0 takes the
// second. Without a count the bars stay in the text, and only the line breaks are converted.
test.each([
  ['no shift | {x} shift | {x} shifts', 0, 'no shift'],
  ['no shift | {x} shift | {x} shifts', 1, '{x} shift'],
  ['no shift | {x} shift | {x} shifts', 7, '{x} shifts'],
  ['one question | more questions', 0, 'more questions'],
  ['one question | more questions', 1, 'one question'],
  ['one question | more questions', 2, 'more questions'],
  ['questions', 3, 'questions'],
  ['first <br /> second<br>third | same', undefined, 'first\nsecond\nthird | same'],
])('"%s" for %s reads "%s"', (text, count, result) => {
  expect(plainText(text, count)).toBe(result)
})

// Both changes are started before either is awaited, so Swedish may still be loading when English
// is chosen.
test('the last chosen language wins, however long the other takes to load', async () => {
  await Promise.all([changeLanguage('se'), changeLanguage('en')])
  expect(t('brv_label_cancel')).toBe('Cancel')
})

test('what is drawn follows the language and newly served texts', async () => {
  const { result } = renderHook(() => useT())
  // The function itself has to change with the language, or whatever is memoized on t would keep
  // its old texts.
  const before = result.current
  await act(() => changeLanguage('se'))
  expect(result.current('brv_label_save')).toBe('Spara')
  expect(result.current).not.toBe(before)
  act(() => serveTexts({ se: { brv_label_save: 'Behåll' } }))
  expect(result.current('brv_label_save')).toBe('Behåll')
})

// Neither an empty nor a different served text changes "Talents": route names are taken from the
// built-in texts. The hook and the plain function have to agree on that.
test('route names follow the language, but not newly served texts', async () => {
  const { result } = renderHook(() => useRouteName())
  act(() => serveTexts({ en: { brv_label_talents: '' } }))
  expect(routeName('brv_label_talents')).toBe('Talents')
  act(() => serveTexts({ en: { brv_label_talents: 'People' } }))
  expect(routeName('brv_label_talents')).toBe('Talents')
  await act(() => changeLanguage('se'))
  expect(result.current('brv_label_talents')).toBe('Talanger')
  expect(routeName('brv_label_scheduling')).toBe('Planering')
  expect(routeName('brv_label_time_tracker')).toBe('Rapportering av tid')
})

test('the start shows the stored language before the service answers', async () => {
  await AsyncStorage.set('language', 'se')
  // This promise never settles, so startTexts can only finish if it doesn't wait for the service.
  const load = jest.fn(() => new Promise<typeof SERVED>(() => {}))
  await startTexts(load)
  expect(t('brv_label_save')).toBe('Spara')
  expect(load).toHaveBeenCalledWith('se')

  // With nothing stored, the start goes back from Swedish to English and stores that choice.
  await AsyncStorage.remove('language')
  await startTexts(load)
  expect(t('brv_label_cancel')).toBe('Cancel')
  expect(await stored('language')).toBe('en')
})

/**
 * Sorted and without repeats, so word order may differ between languages: "{b} {a} {b}" gives {a}
 * and {b}. A text without any gives an empty list, since a Set accepts the null of a failed match.
 */
const placeholders = (text: string) => [...new Set(text.match(/\{\w+\}/g))].sort()

test('each text exists in both languages, with the same placeholders', () => {
  // Left out of the English side only: a Swedish text that contains it counts as differing.
  const ENGLISH_PLURAL = '{s}'
  const english = Object.entries(en)
  const swedish: Record<string, string> = se
  // Holds the entries themselves rather than a count, so a failure names the texts to mend. An
  // empty text in either language is listed too.
  const differing = english.filter(([key, text]) => {
    const expected = placeholders(text).filter((name) => name !== ENGLISH_PLURAL)
    return !text || !swedish[key] || placeholders(swedish[key]).join() !== expected.join()
  })
  expect(differing).toEqual([])

  // English words that are looked up as they stand, and nothing else, are missing in English.
  expect(Object.keys(se).filter((key) => !(key in en) && key.startsWith('brv'))).toEqual([])
  // Screens rely on these being answered as they are.
  const names = ['ChangePassword', 'NotificationsTab', 'My Bookings']
  expect(Object.keys(se).filter((key) => names.includes(key) || /custom_pool_\d/.test(key))).toEqual([])
})

/**
 * The folder above this one, so the search covers all of the source.
 */
const root = join(__dirname, '..')
/** All code that users meet. */
const code = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|^i18n|^ui.kit/.test(file))
  .map((file) => readFileSync(join(root, file), 'utf8'))

test('each key that the code names has a text', () => {
  // The last character may not be an underscore, which skips beginnings such as 'brv_label_' that
  // are completed at run time. Keys in backticks are skipped as well, since only single and double
  // quotes are matched.
  const named = code.flatMap((text) => text.match(/(?<=['"])brv_[^'"\n]*[^_](?=['"])/g) ?? [])
  expect(named.filter((key) => !(key in en))).toEqual([])
})

/** What an expression can be, as far as it is written out: of `isLast ? 'Done' : 'Next'` both. */
function textsOf(node?: ts.Node): string[] {
  // A call without arguments has no first argument to look at.
  if (!node) return []
  if (ts.isStringLiteralLike(node)) return [node.text]
  // The condition is left out, as only the two branches can become the text.
  if (ts.isConditionalExpression(node)) return [node.whenTrue, node.whenFalse].flatMap(textsOf)
  // Either side may be the result: of `title || 'Done'` the name gives nothing and 'Done' is kept.
  const isChoice = ts.isBinaryExpression(node) && ['||', '??', '&&'].includes(node.operatorToken.getText())
  return isChoice ? [node.left, node.right].flatMap(textsOf) : []
}

/** Under these names, toasts and constraint sets are told what to look up. */
const LOOKED_UP = ['successTitle', 'successMsg', 'errorTitle', 'errorMsg', 'message', 'tooShort']

/**
 * Walks the whole tree, so a call of t inside the arguments of another is found as well. Texts are
 * collected from the first argument of t and from properties with the listed names; a text that
 * reaches t through a variable is not seen.
 */
function lookedUp(node: ts.Node): string[] {
  const inside = (node.getChildren() ?? []).flatMap(lookedUp)
  if (ts.isCallExpression(node) && node.expression.getText() === 't') return [...textsOf(node.arguments[0]), ...inside]
  const isNamed = ts.isPropertyAssignment(node) && LOOKED_UP.includes(node.name.getText())
  return isNamed ? [...textsOf(node.initializer), ...inside] : inside
}

test('each sentence that the code looks up as it stands has a Swedish text', () => {
  const { Latest } = ts.ScriptTarget
  // The argument true links each node to its parent, which getText needs to find its source. A
  // leading "^" is dropped before the comparison, so '^Done' is looked up as 'Done'.
  const sentences = code.flatMap((text) =>
    lookedUp(ts.createSourceFile('', text, Latest, true, ts.ScriptKind.TSX)).map((found) => found.replace(/^\^/, '')),
  )
  // Proves that the walk finds something: with an empty list the next check would pass without
  // testing anything.
  expect(sentences).toContain('Check-in successful!')
  expect(sentences.filter((text) => text && !(text in se))).toEqual([])
})

// A known key gives its text, while words that are no key come back unchanged.
test.each([
  ['brv_label_pending', 'Pending'],
  ['brv_label_on_hold', 'On hold'],
  ['Anna Berg has left', 'Anna Berg has left'],
])('what the server makes of words, %s, reads "%s"', (key, text) => expect(wordsOf(t, key)).toBe(text))
