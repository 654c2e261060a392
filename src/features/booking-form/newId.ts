let lastId = 0

/** The present time, but never the same twice: for what the server has yet to know. */
export function newId() {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId
}
