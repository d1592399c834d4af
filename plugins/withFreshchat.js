const {
  AndroidConfig,
  IOSConfig,
  withAndroidManifest,
  withProjectBuildGradle,
  withStringsXml,
  withXcodeProject,
} = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/**
 * The chat takes photos into a folder of its own, which Android's camera must be let into. On iPhones
 * it knows English alone, so the app brings its texts.
 */
module.exports = function withFreshchat(config) {
  const authority = `${config.android.package}.freshchat`

  config = withXcodeProject(config, (xcode) => {
    IOSConfig.XcodeUtils.ensureGroupRecursively(xcode.modResults, 'Resources')
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: '../assets/chat/MVLFCLocalization.bundle',
      groupName: 'Resources',
      project: xcode.modResults,
      isBuildFile: true,
    })
    return xcode
  })

  config = withProjectBuildGradle(config, (build) => {
    build.modResults.contents = withBroadcasts(build.modResults.contents)
    return build
  })

  config = withStringsXml(config, (strings) => {
    AndroidConfig.Strings.setStringItem(
      [{ $: { name: 'freshchat_file_provider_authority' }, _: authority }],
      strings.modResults,
    )
    return strings
  })

  return withAndroidManifest(config, (manifest) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults)
    const others = (app.provider ?? []).filter(({ $ }) => $['android:authorities'] !== authority)
    app.provider = [...others, fileProvider(authority)]
    return manifest
  })
}

/** The chat's package uses a library that it does not name. */
const withBroadcasts = (source) =>
  mergeContents({
    tag: 'freshchat-broadcasts',
    src: source,
    newSrc: [
      "project(':react-native-freshchat-sdk') { chat ->",
      "  chat.plugins.withId('com.android.library') {",
      "    chat.dependencies.add('implementation', 'androidx.localbroadcastmanager:localbroadcastmanager:1.1.0')",
      '  }',
      '}',
    ].join('\n'),
    anchor: /apply plugin: "expo-root-project"/,
    offset: 0,
    comment: '//',
  }).contents

const fileProvider = (authority) => ({
  $: {
    'android:name': 'androidx.core.content.FileProvider',
    'android:authorities': authority,
    'android:exported': 'false',
    'android:grantUriPermissions': 'true',
  },
  'meta-data': [
    {
      $: {
        'android:name': 'android.support.FILE_PROVIDER_PATHS',
        'android:resource': '@xml/freshchat_file_provider_paths',
      },
    },
  ],
})
