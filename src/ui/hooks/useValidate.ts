import { useState } from 'react'
import { validate, type ConstraintSet, type Values } from '@/api/validators'
import type { FieldMessages } from '../inputs/FieldError'

export type Errors<Field extends string = string> = Partial<Record<Field, FieldMessages>>

/** Checks a form against a constraint set and holds what is wrong, by field; a kit field takes its entry as `error`. */
export function useValidate<Field extends string>(constraints: ConstraintSet<Field>) {
  const [errors, replaceErrors] = useState<Errors<Field>>({})

  /** Takes the new errors, nothing to clear them, or a function of the current ones. */
  const setErrors = (next?: Errors<Field> | null | ((current: Errors<Field>) => Errors<Field> | null | undefined)) =>
    replaceErrors((current) => (typeof next === 'function' ? next(current) : next) ?? {})

  /** A field's setter that also takes away what was wrong with these fields, since the user is correcting it. */
  const correcting =
    <Value>(setValue: (value: Value) => void, ...fields: Field[]) =>
    (value: Value) => {
      setValue(value)
      setErrors((current) => ({ ...current, ...Object.fromEntries(fields.map((field) => [field, undefined])) }))
    }

  /** Answers what `onValid` answers, so that a button can wait for it. */
  const validateSubmit = <Result>(values: Values<Field>, onValid: () => Result) => {
    const failures = validate(constraints, values)
    setErrors(failures)
    return failures ? undefined : onValid()
  }

  const validateSingle = (
    field: Field,
    value: unknown,
    onValid?: () => void,
    onInvalid?: (errors: Errors<Field>) => void,
  ) => {
    const failures = validate<string>({ [field]: constraints[field] }, { [field]: value }) as Errors<Field> | null
    setErrors((current) => ({ ...current, [field]: failures?.[field] }))
    if (failures) onInvalid?.(failures)
    else onValid?.()
  }

  return { errors, setErrors, correcting, validateSubmit, validateSingle }
}
