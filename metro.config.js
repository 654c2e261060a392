const { getConfig } = require('expo/config')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// A module runs when something of it is first used, not when it is imported: an index that names many modules costs
// nothing at start. `expo` prepares the process, and the others are needed by every component: these run at once.
const NEEDED_AT_ONCE = ['expo', 'react', 'react/jsx-runtime', 'react/compiler-runtime', 'react-native']

config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true, nonInlinedRequires: NEEDED_AT_ONCE },
})

config.transformer.asyncRequireModulePath = require.resolve('./src/platform/import')

// The browser's bundle holds the build's settings: modules that were prepared with others don't count.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra)

module.exports = config
