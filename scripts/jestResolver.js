const fs = require('fs')
const resolveWorklets = require('react-native-worklets/jest/resolver')

/** Sends each door in src/platform to its browser twin, as the browser build does. */
module.exports = (request, options) => {
  const resolved = resolveWorklets(request, options)
  if (!/[\\/]src[\\/]platform[\\/]/.test(resolved) || /\.web\.tsx?$/.test(resolved)) return resolved
  const twin = resolved.replace(/\.(android\.|native\.)?(tsx?)$/, '.web.$2')
  return fs.existsSync(twin) ? twin : resolved
}
