import { useEffect, useEffectEvent } from 'react'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useBookingFormContext } from '../BookingFormContext'
import type { BookingForm } from '../form'
import { preselect, recipientsKey } from './rules'
import { useCandidateSuppliers, useCandidateTalents } from './useCandidates'

type Query<Data> = {
  data: Data | undefined
  isPlaceholderData: boolean
  refetch: (options: { cancelRefetch: false }) => Promise<{ data: Data | undefined; error: unknown }>
}

/** What the query has, or the answer that is on its way. */
async function answerOf<Data>({ data: known, isPlaceholderData, refetch }: Query<Data>) {
  if (known && !isPlaceholderData) return known
  const { data, error } = await refetch({ cancelRefetch: false })
  if (error || !data) throw error
  return data
}

const idsOf = (records: readonly { id: number }[] = []) => records.map(({ id }) => id)

/**
 * Chooses who gets the booking, for a new one and again when its service or answers have changed. What the user chooses
 * afterwards stays.
 */
export function useRecipients() {
  const t = useT()
  const { bookingForm, bookingPrefills, isMarketplace, onUpdateBookingFormState } = useBookingFormContext()
  const wanted = recipientsKey(bookingForm)
  const isReady = bookingForm.recipients_for?.includes(wanted) ?? false
  const talents = useCandidateTalents({ enabled: !isReady })
  const suppliers = useCandidateSuppliers({ enabled: !isReady })
  const market = useCandidateSuppliers({ enabled: !isReady && isMarketplace, isMarket: true })

  const choose = async (): Promise<Partial<BookingForm>> => {
    if (isReady) return {}
    const [found, agencies, sellers] = await Promise.all([
      answerOf(talents),
      answerOf(suppliers),
      isMarketplace ? answerOf(market) : null,
    ])
    const candidates = {
      talents: idsOf(found.data?.users),
      suppliers: idsOf(agencies.list),
      ...(sellers && { market: idsOf(sellers.list) }),
    }
    // What was ticked, moved or timed meanwhile stays.
    onUpdateBookingFormState((latest) =>
      latest.recipients_for?.includes(wanted) ? {} : preselect(latest, candidates, bookingPrefills),
    )
    return preselect(bookingForm, candidates, bookingPrefills)
  }

  // Whoever goes on asks again, and hears of a failure then.
  const chooseQuietly = useEffectEvent(() => void choose().catch(() => {}))
  useEffect(() => chooseQuietly(), [wanted])

  return {
    isReady,
    /** Answers the pools once they are chosen, or null after a failure, which it tells. */
    async ask() {
      try {
        return await choose()
      } catch (error) {
        showToast({ type: 'error', text1: t('Failed to get matching talents.'), text2: messageOf(error) })
        return null
      }
    },
  }
}
