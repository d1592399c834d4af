module.exports = function (api) {
  const isForBrowser = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: [
      [
        'babel-preset-expo',
        { 'react-compiler': { panicThreshold: 'none' }, web: { reanimated: false } },
      ],
    ],
    // On phones, animations run in a JavaScript runtime of their own, which needs their code as
    // text. Browsers don't need that text, so it is left out.
    plugins: isForBrowser ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    // Jest can't run `import()`, so tests get a `require` instead.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
