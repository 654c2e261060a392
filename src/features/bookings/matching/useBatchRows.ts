import { useState } from 'react'
import { isAbout, recipientKey, type BatchRow, type SendOption } from './rules'
import type { useBookingMatchingTalents } from './useBookingMatchingTalents'

type RowState = {
  isExpanded?: boolean
  /** A request is on its way. */
  isSending?: boolean
  /** It has gone out, and the row doesn't tell when yet. */
  isSent?: boolean
}

export type ShownBatchRow = BatchRow & RowState & { key: string; reasons: string[] }

/** The server sends in the background: when it has, shows a moment later. */
const SENDING = 1000

/** What the user did with each row, kept in one place: the list draws only the rows in sight. */
export function useBatchRows({ states, events, apis }: ReturnType<typeof useBookingMatchingTalents>) {
  const [rowStates, setRowStates] = useState<Record<string, RowState>>({})

  const change = ({ key }: ShownBatchRow, changes: RowState) =>
    setRowStates((all) => ({ ...all, [key]: { ...all[key], ...changes } }))

  const send = async (option: SendOption, row: ShownBatchRow) => {
    change(row, { isSending: true })
    const isSent = await events.handleSendRequest(option, row)
    change(row, { isSending: false, isSent })
    if (!isSent) return
    await new Promise((resolve) => setTimeout(resolve, SENDING))
    await apis.refetch()
    // Nobody else tells that somebody unavailable was asked anyway.
    if (row.is_available) change(row, { isSent: false })
  }

  return {
    rows: states.allBatches.map((row, index): ShownBatchRow => {
      const key = `${row.provider_id}_${index}`
      const { isSending, ...state } = rowStates[key] ?? {}
      return {
        ...row,
        ...state,
        // Also by a page that was left.
        isSending: isSending || (!state.isSent && states.asked.some((sent) => isAbout(sent, row))),
        key,
        reasons: states.errors[recipientKey(row)] ?? [],
      }
    }),
    eventHandlers: { toggle: (row: ShownBatchRow) => change(row, { isExpanded: !row.isExpanded }), send },
  }
}

export type BatchRowHandlers = ReturnType<typeof useBatchRows>['eventHandlers']
