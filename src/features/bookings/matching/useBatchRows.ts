import { useState } from 'react'
import { recipientKey, type BatchRow, type SendOption } from './rules'
import type { useBookingMatchingTalents } from './useBookingMatchingTalents'

type RowState = {
  isExpanded?: boolean
  /** It was sent although the talent isn't free. */
  isSentAnyway?: boolean
  busyAction?: 'sendRequest' | 'sendRequestAgain'
}

export type ShownBatchRow = BatchRow & RowState & { key: string; reasons: string[] }

/** The server sends in the background: when it has, shows a moment later. */
const SENDING = 1000

/** What the user did with each row, kept in one place: the list draws only the rows in sight. */
export function useBatchRows({ states, events, apis }: ReturnType<typeof useBookingMatchingTalents>) {
  const [rowStates, setRowStates] = useState<Record<string, RowState>>({})

  const change = ({ key }: ShownBatchRow, changes: RowState) =>
    setRowStates((all) => ({ ...all, [key]: { ...all[key], ...changes } }))

  const handleOnSendRequest = async (option: SendOption, row: ShownBatchRow) => {
    change(row, { busyAction: 'sendRequest' })
    const isSent = await events.handleSendRequest(option, row)
    if (isSent) await new Promise((resolve) => setTimeout(resolve, SENDING))
    change(row, { busyAction: undefined })
    if (isSent) void apis.refetch()
  }

  const handleSendRequestAnyway = async (row: ShownBatchRow) => {
    change(row, { busyAction: 'sendRequestAgain' })
    const isSent = await events.handleSendRequest('send_intense', row)
    change(row, { busyAction: undefined, ...(isSent && { isSentAnyway: true }) })
  }

  return {
    rows: states.allBatches.map((row, index): ShownBatchRow => {
      const key = `${row.provider_id}_${index}`
      return { ...row, ...rowStates[key], key, reasons: states.errors[recipientKey(row)] ?? [] }
    }),
    eventHandlers: {
      toggle: (row: ShownBatchRow) => change(row, { isExpanded: !row.isExpanded }),
      handleOnSendRequest,
      handleSendRequestAnyway,
    },
  }
}

export type BatchRowHandlers = ReturnType<typeof useBatchRows>['eventHandlers']
