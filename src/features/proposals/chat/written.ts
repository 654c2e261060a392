// What a user has written in a room and nobody can read there yet.
import type { PickedFile } from '@/platform/uploads.shared'
import { without, type Identified } from './rules'

export type SentText = Identified & {
  msg: string
  when: number
  /** The server has it, and is about to tell the room. */
  isTaken?: boolean
}

/** With the session in which it was picked ends the copy that the device has of it. */
export type UnsentFile = PickedFile & { session: AbortSignal }

export type Written = {
  /** What stands in the input. */
  draft: string
  /** Of a text that came back, until it is changed: should it have arrived after all, it is known by this. */
  draftId?: string
  /** Texts that were sent and don't stand in the room yet, first sent first. */
  onTheirWay: SentText[]
  /** Files that met no connection. */
  files: UnsentFile[]
}

export const NOTHING: Written = { draft: '', onTheirWay: [], files: [] }

/** Texts that weren't sent stand in the input again, before what was written meanwhile. */
export function returned(written: Written, texts = written.onTheirWay.filter(({ isTaken }) => !isTaken)): Written {
  if (!texts.length) return written
  const isAlone = texts.length === 1 && !written.draft
  return {
    ...written,
    draft: [...texts.map(({ msg }) => msg), written.draft].filter(Boolean).join(' '),
    draftId: isAlone ? texts[0]?._id : undefined,
    onTheirWay: without(written.onTheirWay, texts),
  }
}

export const taken = (written: Written, { _id }: Identified): Written => ({
  ...written,
  onTheirWay: written.onTheirWay.map((text) => (text._id === _id ? { ...text, isTaken: true } : text)),
})

/** What stands in the room is neither on its way nor in the input. */
export function arrived(written: Written, messages: Identified[]): Written {
  const onTheirWay = without(written.onTheirWay, messages)
  if (messages.some(({ _id }) => _id === written.draftId)) {
    return { ...written, draft: '', draftId: undefined, onTheirWay }
  }
  return onTheirWay.length < written.onTheirWay.length ? { ...written, onTheirWay } : written
}
