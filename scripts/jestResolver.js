const fs = require('fs')

/** Sends each door in src/platform to its browser twin, as the browser build does. */
module.exports = (request, options) => {
  const resolved = options.defaultResolver(request, options)
  if (!/[\\/]src[\\/]platform[\\/]/.test(resolved) || /\.web\.tsx?$/.test(resolved)) return resolved
  const twin = resolved.replace(/\.(android\.|native\.)?(tsx?)$/, '.web.$2')
  return fs.existsSync(twin) ? twin : resolved
}
