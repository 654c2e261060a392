import { useState } from 'react'
import { recipientKey, type BatchRow, type SendOption } from './rules'
import type { useBookingMatchingTalents } from './useBookingMatchingTalents'

type RowState = {
  isExpanded?: boolean
  /** A request is on its way. */
  isSending?: boolean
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
    if (isSent) await new Promise((resolve) => setTimeout(resolve, SENDING))
    change(row, { isSending: false, isSent })
    if (isSent) void apis.refetch()
  }

  return {
    rows: states.allBatches.map((row, index): ShownBatchRow => {
      const key = `${row.provider_id}_${index}`
      return { ...row, ...rowStates[key], key, reasons: states.errors[recipientKey(row)] ?? [] }
    }),
    eventHandlers: { toggle: (row: ShownBatchRow) => change(row, { isExpanded: !row.isExpanded }), send },
  }
}

export type BatchRowHandlers = ReturnType<typeof useBatchRows>['eventHandlers']
