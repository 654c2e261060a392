// What survives a restart: every value as JSON text, secrets in the device's credential store.
import deviceStore from '@react-native-async-storage/async-storage'
import { Platform } from 'react-native'
import { secrets } from './secrets'

const PREFIX = '@BROVANTA:'
const SECRET_PREFIX = 'BROVANTA.'
const SECRET_KEYS = ['accessToken', 'user', 'token', 'rocket-chat-user-token']
const INSTALLED = 'BROVANTA.installed'
/** Earlier ones stored credentials that can't be read while the phone is locked. */
const INSTALLATION = '2'

const plainStore = {
  set: (key: string, text: string) => deviceStore.setItem(PREFIX + key, text),
  get: (key: string) => deviceStore.getItem(PREFIX + key),
  remove: (key: string) => deviceStore.removeItem(PREFIX + key),
}

const secretStore = {
  set: (key: string, text: string) => secrets.set(SECRET_PREFIX + key, text),
  get: (key: string) => secrets.get(SECRET_PREFIX + key),
  remove: (key: string) => secrets.remove(SECRET_PREFIX + key),
}

async function removeSecrets() {
  for (const key of SECRET_KEYS) await secretStore.remove(key)
}

/** An item takes on another rule for when it can be read (`secrets.ts`) only where none is left under the old one. */
async function renewSecrets() {
  for (const key of SECRET_KEYS) {
    const text = await secretStore.get(key)
    if (text === null) continue
    await secretStore.remove(key)
    await secretStore.set(key, text)
  }
}

/** iOS keeps the credentials of a deleted app: who installs it anew isn't signed in as before. */
async function checkInstallation() {
  if (Platform.OS !== 'ios') return
  // Throws while the phone hasn't been unlocked yet: that is no new installation.
  const installation = await deviceStore.getItem(INSTALLED)
  if (installation === INSTALLATION) return
  const isDone = await (installation ? renewSecrets() : removeSecrets()).then(
    () => true,
    () => false,
  )
  // If the phone was locked meanwhile, the next start will do it.
  if (isDone) await deviceStore.setItem(INSTALLED, INSTALLATION)
}

let checked: Promise<void> | undefined

async function storeOf(key: string) {
  if (!SECRET_KEYS.includes(key)) return plainStore
  // A failure isn't kept: whoever asks next may find the phone unlocked.
  checked ??= checkInstallation().catch((failure) => {
    checked = undefined
    throw failure
  })
  await checked
  return secretStore
}

export const AsyncStorage = {
  async set(key: string, value: unknown): Promise<true> {
    const store = await storeOf(key)
    await store.set(key, JSON.stringify(value ?? null))
    return true
  },

  /** A missing key reads as an empty list. */
  async get<Value>(key: string): Promise<Value | []> {
    const store = await storeOf(key)
    const text = await store.get(key)
    return text === null ? [] : JSON.parse(text)
  },

  async remove(key: string): Promise<true> {
    const store = await storeOf(key)
    await store.remove(key)
    return true
  },

  async clear(): Promise<void> {
    await deviceStore.clear()
    await removeSecrets()
    checked = undefined
  },
}

/** The stored value, or nothing where the store answers its empty list. */
export async function stored<Value>(key: string): Promise<Value | null> {
  const value = await AsyncStorage.get<Value>(key)
  const isEmpty = value === '' || value === null || (Array.isArray(value) && value.length === 0)
  return isEmpty ? null : (value as Value)
}
