/*
 * Checks how `useDraft` lays a user's edits over a record that changes before and during a save.
 * In both tests `rerender` plays a new read of the record, `change` plays the user, and `save`
 * starts a save that stays open until its `settle` answers it.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useDraft } from './useDraft'

type Rules = { mode: string; breaks: number; derived?: string }

const STORED: Rules = { mode: 'hours', breaks: 30 }

function open() {
  // What the read before a save finds. Its 60 differs from the rendered 30 and 45, so the sent
  // form shows which record it was built on.
  const latest = { ...STORED, breaks: 60 }
  const useRules = (data: Rules) => useDraft('ward', { data, readAnew: async () => latest }, (rules) => rules)
  const { result, rerender } = renderHook(useRules, { initialProps: STORED })
  const change = (fields: Partial<Rules>) => act(() => result.current.change((form) => ({ ...form, ...fields })))
  /** Until the server has answered. */
  async function save() {
    let answer = (_isSaved: boolean) => {}
    let sent: Rules | undefined
    let saving: Promise<boolean> | undefined
    // Waits until the form has been sent, not for `saving` itself, which stays open until `settle`
    // and would block here.
    await act(async () => {
      saving = result.current.save((form) => {
        sent = form
        return new Promise((resolve) => (answer = resolve))
      })
    })
    const settle = (isSaved: boolean) =>
      act(async () => {
        answer(isSaved)
        await saving
      })
    return { sent, settle }
  }
  return { result, rerender, change, save }
}

test('a form follows its record but for what the user has changed, and in all again once that is saved', async () => {
  const { result, rerender, change, save } = open()
  change({ mode: 'times' })
  rerender({ ...STORED, breaks: 45 })
  expect(result.current.form).toEqual({ mode: 'times', breaks: 45 })

  const { sent, settle } = await save()
  expect(sent).toEqual({ mode: 'times', breaks: 60 })
  rerender({ mode: 'times', breaks: 60, derived: 'by the server' })
  await settle(true)
  // `isChanged` compares by identity, so the form must now be the read record itself.
  expect(result.current.isChanged).toBe(false)
  rerender({ mode: 'none', breaks: 15 })
  expect(result.current.form).toEqual({ mode: 'none', breaks: 15 })
})

test.each([
  ['saved', true],
  ['refused', false],
])('what is changed, or changed back, until the form is %s stays', async (_, isSaved) => {
  const { result, rerender, change, save } = open()
  change({ mode: 'times' })
  const { settle } = await save()
  // `hours` equals the first record but not the sent `times`, so it must count as an edit.
  change({ mode: 'hours', breaks: 5 })
  if (isSaved) rerender({ mode: 'times', breaks: 30 })
  await settle(isSaved)
  expect(result.current.form).toEqual({ mode: 'hours', breaks: 5 })
  expect(result.current.isChanged).toBe(true)
})
