/*
 * Keeps stars, a chosen phrase and a comment in one form state, and sends them as one rating.
 * Submitting validates the stars and the typed comment, and only then calls `send`, which joins
 * the phrase to the comment. The sender's type is the active role, from which the receiver's type
 * follows.
 */
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import { useValidate } from '@/ui'
import { feedbackReceiver, isPhraseFitting } from '../rules'

type Rated = { itemId?: number; receiverInfo?: { id?: number } | null }
type Outcome = { onSuccess?: () => void; onError?: () => void }

const EMPTY = { rating: 1, option: null as string | null, comment: '' }

/** The form with which one side of a completed booking rates the other. */
export function useRateBooking({ itemId, receiverInfo }: Rated = {}, { onSuccess, onError }: Outcome = {}) {
  const { getActiveRole } = useUserSettingsContext()
  const { errors, correcting, validateSubmit } = useValidate(validators.rating.form)
  const rate = mutations.rating.usePostRatingReq()
  const [form, setForm] = useFormState(EMPTY)
  const { rating, option, comment } = form

  // Merges into the current form, so that two changes before a render don't undo each other.
  const change = (changes: Partial<typeof EMPTY>) => setForm((current) => ({ ...current, ...changes }))

  // A phrase belongs to certain ratings: one that doesn't fit the new stars is dropped in the same
  // update.
  const setRating = (stars: number) =>
    change({ rating: stars, option: option && isPhraseFitting(option, stars) ? option : null })

  const send = async () => {
    // Without a booking nothing is sent, and neither callback runs.
    if (!itemId) return
    const feedback = {
      id: itemId,
      rating,
      comment: option && comment ? `${option} - ${comment}` : comment,
      senderUserType: getActiveRole,
      receiverUserType: feedbackReceiver(getActiveRole),
      receiverUserId: receiverInfo?.id,
    }
    // Success is reported from within `submit`; failure is read from its result. The form isn't
    // emptied in either case, so a refused rating can be sent again.
    const isSent = await helpers.submit(rate, feedback, { successTitle: 'Rating successful!', onSuccess })
    if (!isSent) onError?.()
  }

  return {
    state: { rating, option, comment, errors, isLoading: rate.isPending },
    setters: {
      setRating,
      setOption: (next: string | null) => change({ option: next }),
      setComment: correcting((next: string) => change({ comment: next }), 'comment'),
    },
    eventHandlers: { onRateChange: setRating, onSubmit: () => validateSubmit({ rating, comment }, send) },
  }
}
