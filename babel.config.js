module.exports = function (api) {
  api.cache(true)
  return {
    presets: [['babel-preset-expo', { 'react-compiler': { panicThreshold: 'none' } }]],
    // Jest loads modules by `require`, also those that the app loads later.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
