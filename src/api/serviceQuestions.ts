// What is asked of talents (which wards do you know?) and of whoever books them (is there night work?).
import { useInfinite, type ListQueryOptions } from './client/factory'

export type ServiceQuestion = {
  id: number
  service_id: number
  /** A key or a text, as are the answers. */
  question: string
  /** 0: asked of talents; 1: asked when booking. */
  is_booking_question: 0 | 1
  is_required: boolean
  answers: { id: number; answer: string }[]
}

type QuestionsFilter = { service_id?: number | null; is_booking_question?: ServiceQuestion['is_booking_question'] }

export const useFetchServiceQuestionsList = (
  { service_id, is_booking_question = 0 }: QuestionsFilter,
  options?: ListQueryOptions<ServiceQuestion>,
) =>
  useInfinite<ServiceQuestion>(
    'service-questions',
    {
      listKey: 'service_questions',
      queryParams: { inclusions: ['answers'], filter: { service_id, is_booking_question } },
    },
    options,
  )
