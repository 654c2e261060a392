// What somebody has written and not sent yet: it is there when they open the form again, also when their session ended
// meanwhile. Kept in memory alone, since it may hold a password.
import { useState, useSyncExternalStore } from 'react'
import { MODE_TYPES } from '../constants/modes'
import { getAppMode, getCurrentUser, useAppMode, useCurrentUser, type AppMode } from './currentUser'

let owner: number | undefined
let drafts = new Map<string, unknown>()
const listeners = new Set<() => void>()

const tell = () => listeners.forEach((listener) => listener())

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** For who signs in: nobody finds what somebody else wrote. Without a user nothing stays. */
export function keepUnsentOf(userId?: number) {
  if (owner === userId && userId !== undefined) return
  owner = userId
  drafts = new Map()
  tell()
}

/** What is tried out in the sandbox stays there. */
const keyOf = (subject: string, mode: AppMode = MODE_TYPES.LIVE) => `${mode} ${subject}`

/** For who gives up what they wrote. */
export function dropUnsent(subject: string) {
  if (drafts.delete(keyOf(subject, getAppMode()))) tell()
}

/**
 * A form's draft about one subject (`proposal 7`), `blank` until something is written. The subject of a mounted form must not
 * change: give it a `key`.
 */
export function useUnsent<Draft extends object>(subject: string, blank: Draft | (() => Draft)) {
  const userId = useCurrentUser().data?.id
  const key = keyOf(subject, useAppMode().data)
  const [empty] = useState(blank)
  const read = () => ((owner === userId && drafts.get(key)) || empty) as Draft
  const draft = useSyncExternalStore(subscribe, read)

  return {
    draft,
    change(next: (draft: Draft) => Draft) {
      // What was on its way may come back after its author has signed out.
      if (userId === undefined || ![owner, getCurrentUser()?.id].includes(userId)) return
      keepUnsentOf(userId)
      drafts.set(key, next(read()))
      tell()
    },
    /** Once it was sent: what was written since stays. */
    settle(sent: Draft) {
      if (read() !== sent) return
      dropUnsent(subject)
    },
  }
}
