const { AndroidConfig, withAppDelegate, withMainApplication } = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/** Starts the MoEngage SDK in native code. This plugin can go once the package brings one. */
module.exports = function withMoEngage(config, { appId, dataCenter }) {
  config = withMainApplication(config, (main) => {
    main.modResults.contents = startOnAndroid(main.modResults.contents, appId, dataCenter)
    return main
  })
  return withAppDelegate(config, (delegate) => {
    delegate.modResults.contents = startOnIos(delegate.modResults.contents, appId, dataCenter)
    return delegate
  })
}

function startOnAndroid(source, appId, dataCenter) {
  const withImports = AndroidConfig.CodeMod.addImports(
    source,
    [
      'com.moengage.core.DataCenter',
      'com.moengage.core.MoEngage',
      'com.moengage.core.config.FcmConfig',
      'com.moengage.core.config.NotificationConfig',
      'com.moengage.react.MoEInitializer',
    ],
    false,
  )
  return mergeContents({
    tag: 'moengage-start',
    src: withImports,
    newSrc: [
      `    val moEngage = MoEngage.Builder(this, "${appId}", DataCenter.DATA_CENTER_${dataCenter})`,
      // Without an icon, MoEngage shows no push. Its own registration for pushes is off, since the
      // app hands it the push token.
      '      .configureNotificationMetaData(NotificationConfig(R.drawable.notification_icon, R.mipmap.ic_launcher))',
      '      .configureFcm(FcmConfig(false))',
      '    MoEInitializer.initializeDefaultInstance(applicationContext, moEngage)',
    ].join('\n'),
    anchor: /super\.onCreate\(\)/,
    offset: 1,
    comment: '//',
  }).contents
}

function startOnIos(source, appId, dataCenter) {
  const withImport = mergeContents({
    tag: 'moengage-import',
    src: source,
    newSrc: 'import MoEngageSDK\nimport ReactNativeMoEngage',
    anchor: /import React\b/,
    offset: 1,
    comment: '//',
  }).contents
  return mergeContents({
    tag: 'moengage-start',
    src: withImport,
    newSrc: [
      `    let moEngage = MoEngageSDKConfig(appId: "${appId}", dataCenter: .data_center_0${dataCenter})`,
      '    MoEngageInitializer.sharedInstance().initializeDefaultSDKConfig(moEngage, andLaunchOptions: launchOptions ?? [:])',
    ].join('\n'),
    anchor: /didFinishLaunchingWithOptions/,
    offset: 2,
    comment: '//',
  }).contents
}
