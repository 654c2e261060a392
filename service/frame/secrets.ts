import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'

// Cheaper than on a public server: this one runs on a developer's computer and seeds many accounts.
const hash = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 1024 })

export const randomText = (bytes = 24) => randomBytes(bytes).toString('hex')

export function hashPassword(password: string) {
  const salt = randomText(8)
  return `${salt}:${hash(password, salt).toString('hex')}`
}

export function isPassword(password: string, stored: string) {
  const [salt = '', expected = ''] = stored.split(':')
  return timingSafeEqual(hash(password, salt), Buffer.from(expected, 'hex'))
}
