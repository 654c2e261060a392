/*
 * Brings the rows of all pools together with the order in the form. The form names only pools that
 * are asked, so a longer list of places is kept here for the unticked ones too. Ticking and
 * dropping write to the form in the order of these places, which keeps the list and the sending
 * order in step.
 */
import { useState } from 'react'
import { queries } from '@/api'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useSheet } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { arrange, join, moveAmong } from './order'
import { newRecipientPool, recordOf } from './recipientPools'
import { inOrderOfRows, isTicked, rowsOf, toggle, type PoolRow } from './rules'

/** The pools in the order in which they are asked; those that aren't asked keep the place that the user gave them. */
export function useUserPools({ mustAsk, prepare }: { mustAsk: boolean; prepare?: () => Promise<unknown> }) {
  const t = useT()
  const { bookingForm, isMarketplace, onUpdateBookingFormState, removeRecipientPool } = useBookingFormContext()
  const { service_id, pools_config } = bookingForm
  const { data: customPools } = queries.pools.useFetchCustomPoolsQuery({
    filter: { service_id, is_marketplace: isMarketplace },
    showAll: true,
  })
  // Read from the form once: a later untick shortens only the form's order, and the row stays
  // where it was.
  const [order, setOrder] = useState(pools_config.order)
  const members = useSheet<PoolRow>()

  const listed = rowsOf({ isMarketplace, customPools, form: bookingForm })
  // Rows without a place yet, such as custom pools that load later, go to the end.
  const places = join(
    order,
    listed.map(({ id }) => id),
  )

  const open = async (row: PoolRow) => {
    if (!prepare || (await prepare())) members.open(row)
  }

  return {
    states: { rows: arrange(listed, places) },
    refs: { members },
    eventHandlers: {
      // Leaves the form alone if the tick is already right, since toggle would turn it over.
      tick: (row: PoolRow, isOn: boolean) =>
        onUpdateBookingFormState((form) => (isTicked(form, row) === isOn ? {} : toggle(form, row, places))),
      toggle(row: PoolRow) {
        // Somebody has to be in it first.
        if (!isTicked(bookingForm, row) && recordOf(bookingForm, row)?.[row.type]?.length === 0) return open(row)
        // Reckoned from this render's form just to see whether a tick is left; the updater below
        // toggles the latest form.
        const { pools_config: next } = toggle(bookingForm, row, places)
        onUpdateBookingFormState((form) => toggle(form, row, places))
        if (mustAsk && !next.order.length) {
          showToast({ type: 'error', text1: t('brv_label_please_select_atleast_one_talent_pool') })
        }
      },
      drop(rows: PoolRow[]) {
        const next = moveAmong(
          places,
          rows.map(({ id }) => id),
        )
        setOrder(next)
        onUpdateBookingFormState((form) => inOrderOfRows(form, next))
      },
      remove: ({ id }: PoolRow) => removeRecipientPool(id),
      open,
      // Only opens the sheet; the form isn't changed here.
      addPool: () => open(newRecipientPool(bookingForm)),
    },
  }
}
