/*
 * Holds the one choice a user makes before answering a request, and sends it with the answer.
 * Accepting and rejecting share the same path: without a choice there is an error message and no
 * request, and a success clears the choice and marks the request as answered.
 */
import { useState } from 'react'
import { helpers } from '@/api'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { textsOf } from './rules'

type Mutation<Payload> = Parameters<typeof helpers.submit<unknown, Error, Payload>>[0]

/** Accepts or rejects a request with what is selected. Once that is done, nothing is left to choose from. */
export function useRequestAnswer<Selected>(request: ShiftChangeRequest, missing: string) {
  const t = useT()
  const [selected, setSelected] = useState<Selected | null>(null)
  const [isAnswered, setIsAnswered] = useState(false)

  function send<Payload>(
    mutation: Mutation<Payload>,
    payloadOf: (selected: Selected) => Payload,
    texts: { successTitle: string; errorTitle?: string },
  ) {
    // Tests for null alone, so a choice that is 0 or an empty string still counts as one.
    if (selected === null) return showToast({ type: 'error', text1: t(missing) })
    // With the choice cleared, another press ends at the check above instead of answering twice.
    const onSuccess = () => {
      setSelected(null)
      setIsAnswered(true)
    }
    return helpers.submit(mutation, payloadOf(selected), { ...texts, onSuccess })
  }

  return {
    selected,
    setSelected,
    isAnswered,
    accept: <Payload>(mutation: Mutation<Payload>, payloadOf: (selected: Selected) => Payload) =>
      send(mutation, payloadOf, {
        successTitle: textsOf(request).accepted,
        errorTitle: 'brv_toast_something_went_wrong_accepting_request',
      }),
    reject: <Payload>(mutation: Mutation<Payload>, payloadOf: (selected: Selected) => Payload) =>
      send(mutation, payloadOf, { successTitle: 'brv_label_successfully_reject_offer' }),
  }
}
