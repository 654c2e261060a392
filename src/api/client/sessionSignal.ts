// For what is done step by step in the name of who is signed in: none of it may go on in the name of the next one.
let session = new AbortController()

/** Aborts when whoever is signed in now isn't any more. */
export const sessionSignal = () => session.signal

/** For whatever ends a session, or puts another one in its place. */
export function abortSession() {
  session.abort()
  session = new AbortController()
}
