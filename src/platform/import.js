// What `import()` does. In the browser several pages share code that stands in a file of its own and isn't there at
// start: whatever is imported waits for it. The page names that file (`scripts/app.mjs`); phones have all in one.
const load = require('expo/internal/async-require-module')

const shared = globalThis.document?.querySelector('meta[name="shared-code"]')?.content

async function loadAfterShared(...wanted) {
  // Fetched side by side.
  load.prefetch(...wanted)
  await globalThis.__loadBundleAsync(shared)
  return load(...wanted)
}

module.exports = shared ? Object.assign(loadAfterShared, load) : load
