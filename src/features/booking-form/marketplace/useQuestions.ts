/*
 * Holds the draft of the screening questions and the gaps last found in it. Handlers change the
 * draft by id, through updater functions, so several changes in a row build on each other. Gaps
 * are searched for only on validation; after that, editing a field clears its own mark without
 * checking anything again.
 */
import { useState } from 'react'
import { useFormState } from '@/api/helpers/filledIn'
import type { FormQuestion } from '../form'
import { findGaps, newOption, newQuestion, type FormOption, type Gaps } from './rules'

type Field = Pick<FormQuestion, 'question' | 'type'>

/** The screening questions while they are written. They stay as they are when the sheet closes without saving. */
export function useQuestions(items: FormQuestion[]) {
  const [questions, setQuestions] = useFormState(items)
  const [errors, setErrors] = useState<Gaps>({})

  // Replaces only the question with this id, and only as a new object; the items passed in are
  // never mutated.
  const changeQuestion = (id: number, change: (question: FormQuestion) => FormQuestion) =>
    setQuestions((current) => current.map((question) => (question.id === id ? change(question) : question)))

  // Sets the marks to false rather than removing the entry, so a mark's presence says nothing; its
  // value does. Without an entry the same object is returned and React has nothing to update.
  const forget = (id: number, fields: object) =>
    setErrors((current) => (current[id] ? { ...current, [id]: { ...current[id], ...fields } } : current))

  const setOptions = (id: number, change: (options: FormOption[]) => FormOption[]) =>
    changeQuestion(id, (question) => ({ ...question, options: change(question.options) }))

  return {
    states: { questions, errors },
    eventHandlers: {
      handleAddMoreQuestion: () => setQuestions((current) => [...current, newQuestion()]),
      handleDeleteQuestion: (id: number) => setQuestions((current) => current.filter((each) => each.id !== id)),
      handleValueChange<Name extends keyof Field>(name: Name, id: number, value: Field[Name]) {
        changeQuestion(id, (question) => ({ ...question, [name]: value }))
        forget(id, { [name]: false })
      },
      handleAddMoreOptions: (id: number) => setOptions(id, (options) => [...options, newOption(true)]),
      // Needs both ids: the question's to find the options, the option's own for the error, as
      // gaps are keyed by it directly.
      handleOptionChange(id: number, optionId: number, value: string) {
        setOptions(id, (options) => options.map((each) => (each.id === optionId ? { ...each, value } : each)))
        forget(optionId, { option: false })
      },
      handleDeleteOption: (id: number, optionId: number) =>
        setOptions(id, (options) => options.filter((each) => each.id !== optionId)),
      // Takes the whole list in its new order and replaces the old one with it.
      handleOptionsOrder: (id: number, options: FormOption[]) => setOptions(id, () => options),
      /** Answers whether nothing is missing. */
      handleQuestionsValidation() {
        // Replaces all earlier marks, including the false ones left by forget. That is why the
        // answer is counted on the fresh gaps and not on the errors state.
        const gaps = findGaps(questions)
        setErrors(gaps)
        return Object.keys(gaps).length === 0
      },
    },
  }
}

export type QuestionsEditor = ReturnType<typeof useQuestions>
