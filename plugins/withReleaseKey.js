const { withAppBuildGradle } = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/**
 * Signs releases with the key named in the environment: Google Play takes no app with the debug
 * key.
 */
module.exports = function withReleaseKey(config) {
  return withAppBuildGradle(config, (build) => {
    build.modResults.contents = mergeContents({
      tag: 'release-key',
      src: build.modResults.contents,
      newSrc: [
        "if (System.getenv('ANDROID_KEYSTORE')) {",
        '    android {',
        '        signingConfigs {',
        '            release {',
        "                storeFile file(System.getenv('ANDROID_KEYSTORE'))",
        "                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')",
        "                keyAlias System.getenv('ANDROID_KEY_ALIAS')",
        "                keyPassword System.getenv('ANDROID_KEY_PASSWORD')",
        '            }',
        '        }',
        '        buildTypes.release.signingConfig = signingConfigs.release',
        '    }',
        '}',
      ].join('\n'),
      anchor: /^dependencies \{/,
      offset: 0,
      comment: '//',
    }).contents
    return build
  })
}
