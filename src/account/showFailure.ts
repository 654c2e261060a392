import { messageOf } from '@/api/client/failures'
import type { ApiResponse } from '@/api/client/gateway'
import { showToast } from '@/platform/messages'

/** The server's words, and below them what it says of the first field. */
export function showFailure(error: unknown) {
  const { message, errors } = error as Partial<ApiResponse>
  const [firstField] = Object.values(errors ?? {})
  showToast({ type: 'error', text1: messageOf(error), text2: message && firstField?.[0] })
}
