/** The browser has no credential store; the app runs there for development and tests. */
export const secrets = {
  set: async (key: string, value: string) => localStorage.setItem(key, value),
  get: async (key: string) => localStorage.getItem(key),
  remove: async (key: string) => localStorage.removeItem(key),
}
