module.exports = function (api) {
  const isForBrowser = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: [
      [
        'babel-preset-expo',
        { 'react-compiler': { panicThreshold: 'none' }, web: { reanimated: false } },
      ],
    ],
    // Phones run animations in a runtime of their own, from their code as text. Browsers don't.
    plugins: isForBrowser ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    // Jest loads modules by `require`, also those that the app loads later.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  }
}
