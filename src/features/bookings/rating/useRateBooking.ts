import { useState } from 'react'
import { mutations, useUserSettingsContext, validators } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import { showToast } from '@/platform/messages'
import { useValidate } from '@/ui'
import { feedbackReceiver, isPhraseFitting } from '../rules'

type Rated = { itemId?: number; receiverInfo?: { id?: number } | null }
type Outcome = { onSuccess?: () => void; onError?: (refusal: BookingRefusal) => void }

const EMPTY = { rating: 1, option: null as string | null, comment: '' }

const firstError = (errors: BookingRefusal['errors']) => Object.values(errors ?? {}).flat()[0] ?? ' '

/** The form with which one side of a completed booking rates the other. */
export function useRateBooking({ itemId, receiverInfo }: Rated = {}, { onSuccess, onError }: Outcome = {}) {
  const { getActiveRole } = useUserSettingsContext()
  const { errors, setErrors, validateSubmit } = useValidate(validators.rating.form)
  const { mutate, isPending } = mutations.rating.usePostRatingReq()
  const [form, setForm] = useState({ ...EMPTY, itemId })
  const { rating, option, comment } = form

  // Another booking gets a form of its own.
  if (form.itemId !== itemId) {
    setForm({ ...EMPTY, itemId })
    setErrors()
  }

  const change = (changes: Partial<typeof EMPTY>) => setForm((current) => ({ ...current, ...changes }))

  const setRating = (stars: number) =>
    setForm((current) => ({
      ...current,
      rating: stars,
      option: current.option && isPhraseFitting(current.option, stars) ? current.option : null,
    }))

  const handleSuccess = (ratedId: number) => {
    setForm((current) => (current.itemId === ratedId ? { ...EMPTY, itemId: ratedId } : current))
    onSuccess?.()
    showToast({ type: 'success', text1: 'Rating successful!' })
  }

  const handleError = (refusal: BookingRefusal) => {
    onError?.(refusal)
    showToast({ type: 'error', text1: refusal.message ?? '', text2: firstError(refusal.errors) })
  }

  const send = () => {
    if (!itemId || isPending) return
    const feedback = {
      id: itemId,
      rating,
      comment: option && comment ? `${option} - ${comment}` : comment,
      senderUserType: getActiveRole,
      receiverUserType: feedbackReceiver(getActiveRole),
      receiverUserId: receiverInfo?.id,
    }
    mutate(feedback, { onSuccess: () => handleSuccess(itemId), onError: handleError })
  }

  return {
    state: { rating, option, comment, errors, isLoading: isPending },
    setters: {
      setRating,
      setOption: (next: string | null) => change({ option: next }),
      setComment: (next: string) => change({ comment: next }),
    },
    eventHandlers: { onRateChange: setRating, onSubmit: () => validateSubmit({ rating, comment }, send) },
  }
}
