import { act, renderHook } from '@testing-library/react-native'
import { useDraft } from './useDraft'

type Rules = { mode: string; breaks: number; derived?: string }

const open = (stored: Rules) => renderHook((record: Rules) => useDraft<Rules>('ward', record), { initialProps: stored })

const STORED = { mode: 'hours', breaks: 30 }

test('a form follows its record but for what the user has changed, and in all again once that is saved', () => {
  const { result, rerender } = open(STORED)
  act(() => result.current.change((form) => ({ ...form, mode: 'times' })))
  rerender({ ...STORED, breaks: 60 })
  expect(result.current.form).toEqual({ mode: 'times', breaks: 60 })
  expect(result.current.changes).toEqual({ mode: 'times' })

  act(() => result.current.settle(result.current.changes))
  expect(result.current.form).toEqual({ mode: 'times', breaks: 60 })
  rerender({ mode: 'none', breaks: 15, derived: 'by the server' })
  expect(result.current.form).toEqual({ mode: 'none', breaks: 15, derived: 'by the server' })
})

test('what was changed while the form was being saved stays', () => {
  const { result, rerender } = open(STORED)
  act(() => result.current.change((form) => ({ ...form, mode: 'times' })))
  const sent = result.current.changes
  act(() => result.current.change((form) => ({ ...form, breaks: 5 })))
  act(() => result.current.settle(sent))
  rerender({ mode: 'times', breaks: 30, derived: 'by the server' })
  expect(result.current.form).toMatchObject({ mode: 'times', breaks: 5 })
  expect(result.current.changes).toEqual({ breaks: 5 })
})
