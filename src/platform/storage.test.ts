import deviceStore from '@react-native-async-storage/async-storage'
import * as secureStore from 'expo-secure-store'

/** The storage as a newly started app finds it. */
function restart() {
  jest.resetModules()
  jest.doMock('expo-secure-store', () => secureStore)
  jest.doMock('@react-native-async-storage/async-storage', () => deviceStore)
  return jest.requireActual<typeof import('./storage')>('./storage').AsyncStorage
}

test('a new installation forgets the credentials that iOS kept, and keeps its own', async () => {
  await secureStore.setItemAsync('BROVANTA.accessToken', '"of the deleted app"')
  expect(await restart().get('accessToken')).toEqual([])

  const storage = restart()
  await storage.clear()
  await storage.set('accessToken', 'new')
  expect(await restart().get('accessToken')).toBe('new')
})
