// What survives a restart: every value as JSON text, secrets in the device's credential store.
import deviceStore from '@react-native-async-storage/async-storage'
import { secrets } from './secrets'

const PREFIX = '@BROVANTA:'
const SECRET_PREFIX = 'BROVANTA.'
const SECRET_KEYS = ['accessToken', 'user', 'token', 'rocket-chat-user-token']

const isSecret = (key: string) => SECRET_KEYS.includes(key)

export const AsyncStorage = {
  async set(key: string, value: unknown): Promise<true> {
    const text = JSON.stringify(value ?? null)
    await (isSecret(key) ? secrets.set(SECRET_PREFIX + key, text) : deviceStore.setItem(PREFIX + key, text))
    return true
  },

  /** A missing key reads as an empty list. */
  async get<Value>(key: string): Promise<Value | []> {
    const text = await (isSecret(key) ? secrets.get(SECRET_PREFIX + key) : deviceStore.getItem(PREFIX + key))
    return text === null ? [] : JSON.parse(text)
  },

  async remove(key: string): Promise<true> {
    await (isSecret(key) ? secrets.remove(SECRET_PREFIX + key) : deviceStore.removeItem(PREFIX + key))
    return true
  },

  async clear(): Promise<void> {
    await deviceStore.clear()
    await Promise.all(SECRET_KEYS.map((key) => secrets.remove(SECRET_PREFIX + key)))
  },
}

/** The stored value, or nothing where the store answers its empty list. */
export async function stored<Value>(key: string): Promise<Value | null> {
  const value = await AsyncStorage.get<Value>(key)
  const isEmpty = value === '' || value === null || (Array.isArray(value) && value.length === 0)
  return isEmpty ? null : (value as Value)
}
