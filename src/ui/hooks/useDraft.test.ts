import { act, renderHook } from '@testing-library/react-native'
import { useDraft } from './useDraft'

type Rules = { mode: string; breaks: number; derived?: string }

const open = (stored: Rules) => renderHook((record: Rules) => useDraft<Rules>('ward', record), { initialProps: stored })

const STORED = { mode: 'hours', breaks: 30 }

test('a form follows its record until it is touched, and again once it is saved, though the record says it otherwise', () => {
  const { result, rerender } = open(STORED)
  rerender({ ...STORED, breaks: 45 })
  expect(result.current.form?.breaks).toBe(45)

  act(() => result.current.change((form) => ({ ...form, mode: 'times' })))
  rerender({ ...STORED, breaks: 60 })
  expect(result.current.form).toEqual({ mode: 'times', breaks: 45 })

  const sent = result.current.form as Rules
  act(() => result.current.settle(sent))
  rerender({ ...sent, derived: 'by the server' })
  rerender({ ...sent, derived: 'by the server', breaks: 15 })
  expect(result.current.form?.breaks).toBe(15)
})

test('what was changed while the form was being saved stays', () => {
  const { result, rerender } = open(STORED)
  act(() => result.current.change((form) => ({ ...form, mode: 'times' })))
  const sent = result.current.form as Rules
  act(() => result.current.change((form) => ({ ...form, breaks: 5 })))
  act(() => result.current.settle(sent))
  rerender({ ...sent, derived: 'by the server' })
  expect(result.current.form).toEqual({ mode: 'times', breaks: 5 })
})
