const {
  AndroidConfig,
  IOSConfig,
  withAndroidManifest,
  withStringsXml,
  withXcodeProject,
} = require('expo/config-plugins')

/**
 * On Android, the chat needs a file provider, so that the camera can save photos in the chat's
 * folder. On iPhones, the chat's package has only English texts, so the app adds its own.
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
