const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// A module's code runs when it is first used, so the start pays for the first screen only.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// The build settings are written into the code, so the cache must not return code that was built
// with other settings.
const buildSettings = Object.entries(process.env).filter(([name]) =>
  name.startsWith('EXPO_PUBLIC_'),
)
config.cacheVersion += JSON.stringify(buildSettings.sort())

module.exports = config
