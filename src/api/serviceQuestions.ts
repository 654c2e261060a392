// What is asked of talents (which wards do you know?) and of whoever books them (is there night work?).
import { useInfinite, usePages, type ListQueryOptions } from './client/factory'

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

/** What talents are asked about each of several services, in the order of the ids. */
export const useFetchQuestionsOfServices = (serviceIds: number[]) =>
  usePages<{ service_questions: ServiceQuestion[] }>(
    'service-questions',
    serviceIds.map((service_id) => ({
      queryParams: { inclusions: ['answers'], filter: { service_id, is_booking_question: 0 }, showAll: true },
    })),
  )
