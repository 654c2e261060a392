import * as SecureStore from 'expo-secure-store'

/**
 * iPhones start the app by themselves, too, also while they are locked: what it keeps can be read as soon as the phone was
 * unlocked once since it was switched on. An item keeps the rule under which it was first stored until it is removed.
 */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/** The device's credential store. Its keys take letters, digits, ".", "-" and "_" only. */
export const secrets = {
  set: (key: string, value: string) => SecureStore.setItemAsync(key, value, OPTIONS),
  get: (key: string) => SecureStore.getItemAsync(key),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
}
