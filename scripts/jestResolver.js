const fs = require('fs')
const resolveWorklets = require('react-native-worklets/jest/resolver')

/**
 * Replaces each file in src/platform by its version for browsers (`.web.ts`), as the browser build
 * does. A test that names the file with its ending, such as './webView.tsx', gets the version for
 * phones.
 */
module.exports = (request, options) => {
  const resolved = resolveWorklets(request, options)
  if (!/[\\/]src[\\/]platform[\\/]/.test(resolved) || /\.tsx?$/.test(request)) return resolved
  const twin = resolved.replace(/\.(android\.|native\.)?(tsx?)$/, '.web.$2')
  return fs.existsSync(twin) ? twin : resolved
}
