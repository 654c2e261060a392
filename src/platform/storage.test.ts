/*
 * Runs the storage against two stores that outlive a simulated restart: an in-memory keychain and
 * the device store. Each `restart()` loads the storage module afresh, so it checks the
 * installation again, while what both stores hold stays. The tests change the lock, the
 * installation mark or one read in between, and look at what the next start finds.
 */
import deviceStore from '@react-native-async-storage/async-storage'

const WHEN_UNLOCKED = 0
const AFTER_FIRST_UNLOCK = 1

type Item = { value: string; rule: number }

/** An iPhone's: it outlasts the app, and an item that is overwritten keeps its rule for when it can be read. */
const items = new Map<string, Item>()
let isLocked = false

const keychain = {
  AFTER_FIRST_UNLOCK,
  async getItemAsync(key: string) {
    const item = items.get(key)
    if (item?.rule === WHEN_UNLOCKED && isLocked) throw new Error('User interaction is not allowed.')
    return item?.value ?? null
  },
  async setItemAsync(key: string, value: string, { keychainAccessible: rule = WHEN_UNLOCKED } = {}) {
    // The rule passed in counts only for a key that isn't there yet, so a new rule takes hold only
    // after a deletion.
    items.set(key, { value, rule: items.get(key)?.rule ?? rule })
  },
  deleteItemAsync: async (key: string) => void items.delete(key),
}

/** The storage as a newly started app finds it. */
function restart() {
  // Without the reset, `requireActual` would answer the module already loaded, with its finished
  // check.
  jest.resetModules()
  jest.doMock('expo-secure-store', () => keychain)
  jest.doMock('@react-native-async-storage/async-storage', () => deviceStore)
  return jest.requireActual<typeof import('./storage')>('./storage').AsyncStorage
}

beforeEach(async () => {
  isLocked = false
  items.clear()
  await deviceStore.clear()
})

test('a new installation forgets the credentials that iOS kept, and keeps its own', async () => {
  await keychain.setItemAsync('BROVANTA.accessToken', '"of the deleted app"')
  expect(await restart().get('accessToken')).toEqual([])

  const storage = restart()
  // Clearing takes the installation mark away too, so the `set` below checks again and writes the
  // mark before it stores the token.
  await storage.clear()
  await storage.set('accessToken', 'new')
  expect(await restart().get('accessToken')).toBe('new')
})

test('behind a locked screen the credentials can be read, also those that an earlier version stored', async () => {
  // Any mark other than the current one means an earlier version: its credentials are renewed, not
  // removed.
  await deviceStore.setItem('BROVANTA.installed', 'yes')
  await keychain.setItemAsync('BROVANTA.accessToken', '"earlier"')
  isLocked = true
  await expect(restart().get('accessToken')).rejects.toThrow('not allowed')
  isLocked = false
  expect(await restart().get('accessToken')).toBe('earlier')
  isLocked = true
  expect(await restart().get('accessToken')).toBe('earlier')
})

test("a phone that wasn't unlocked yet passes for no new installation, and is asked again", async () => {
  await restart().set('accessToken', 'mine')
  const storage = restart()
  jest.spyOn(deviceStore, 'getItem').mockRejectedValueOnce(new Error('Failed to read storage file.'))
  await expect(storage.get('accessToken')).rejects.toThrow('Failed to read')
  expect(await storage.get('accessToken')).toBe('mine')
})
