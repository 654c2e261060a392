/*
 * Keeps the ticking of services and the answers to their questions for a picker whose selection
 * the caller holds. The ticked ids decide which questions are fetched, the results are joined with
 * the answers given so far, and the handlers hand a new selection to setSelectedItems, which the
 * caller must pass back in. Only the open state and the list of unanswered questions live here.
 */
import { useState } from 'react'
import { helpers, queries } from '@/api'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { OfferedServices } from '../rules'

export type SelectablePickerOptions = {
  /** What was offered before: its questions were answered then. */
  saved?: readonly { service_id: number }[]
  selectedItems: OfferedServices
  setSelectedItems: (services: OfferedServices) => void
}

/** Which services are ticked, and what is asked about them. */
export function useSelectablePicker({ saved = [], selectedItems, setSelectedItems }: SelectablePickerOptions) {
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  const [unanswered, setUnanswered] = useState<readonly number[]>([])
  const ids = Object.keys(selectedItems).map(Number)
  // While the sheet is closed no ids are asked for. The results are matched to ids by their
  // position, so both lists need the same order.
  const { lists } = queries.serviceQuestions.useFetchQuestionsOfServices(isOpen ? ids : [])
  const asked = lists.map(({ data, ...query }, index) => {
    const id = ids[index] ?? 0
    return { ...query, id, questions: data?.service_questions, answers: selectedItems[id]?.answers ?? {} }
  })

  const refuse = (text2: string) => {
    showToast({ type: 'error', text1: t('brv_label_error'), text2 })
    return false
  }

  return {
    states: { ids, unanswered },
    eventHandlers: {
      setIsOpen,
      askedAbout: (id: number) => asked.find((service) => service.id === id),

      toggle(id: number, name: string) {
        const service = { id, offer: { name, answers: {} } }
        setSelectedItems(helpers.handleMultipleItemsSelection(service, selectedItems, 'id', 'offer'))
      },

      answer(id: number, question: number, answer: number) {
        const service = selectedItems[id]
        if (!service) return
        const chosen = service.answers[question] ?? []
        // A second tap takes an answer out: with [4] chosen, 7 gives [4, 7] and 4 gives an empty
        // list, which validate counts as unanswered.
        const next = chosen.includes(answer) ? chosen.filter((other) => other !== answer) : [...chosen, answer]
        setSelectedItems({ ...selectedItems, [id]: { ...service, answers: { ...service.answers, [question]: next } } })
      },

      /** Whether the sheet may close; the user learns why not. */
      validate() {
        // A ticked service without loaded questions blocks closing unless it was saved before; a
        // saved one passes here and counts as having no questions below.
        const unknown = asked.find(
          ({ id, questions }) => !questions && !saved.some(({ service_id }) => service_id === id),
        )
        if (unknown) return refuse(t(unknown.error ? 'This could not be loaded.' : 'The questions are being loaded.'))
        const missing = asked.flatMap(({ questions = [], answers }) =>
          questions.filter(({ id, is_required }) => is_required && !answers[id]?.length).map(({ id }) => id),
        )
        setUnanswered(missing)
        return missing.length === 0 || refuse(t('brv_label_please_answer_all_required_question'))
      },
    },
  }
}
