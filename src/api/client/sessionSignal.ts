// For what is done step by step in the name of who is signed in: none of it may go on in the name of the next one.
import { getAppMode, getCurrentUser } from './currentUser'

let session = new AbortController()

/** Aborts when whoever is signed in now isn't any more. */
export const sessionSignal = () => session.signal

/** For whatever ends a session, or puts another one in its place. */
export function abortSession() {
  session.abort()
  session = new AbortController()
}

/** Tests for whoever sends something now, and gets an answer later. */
export function rememberSender() {
  const { signal } = session
  const id = getCurrentUser()?.id
  const mode = getAppMode()
  return {
    /** Nobody else has signed in since. */
    mayHear: () => id === undefined || (getCurrentUser()?.id ?? id) === id,
    /** The session goes on, and on the same server: on the other one, ids are those of other records. */
    mayGoOn: () => !signal.aborted && (mode === undefined || getAppMode() === mode),
  }
}
