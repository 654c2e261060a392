const KEY = 'BROVANTA.device'

/** A browser has no id of its own: one is made up once and kept. */
export async function getDeviceId() {
  const known = localStorage.getItem(KEY)
  if (known) return known
  const made = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  localStorage.setItem(KEY, made)
  return made
}
