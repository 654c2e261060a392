import * as SecureStore from 'expo-secure-store'

/** The device's credential store. Its keys take letters, digits, ".", "-" and "_" only. */
export const secrets = {
  set: (key: string, value: string) => SecureStore.setItemAsync(key, value),
  get: (key: string) => SecureStore.getItemAsync(key),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
}
