const { mkdirSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')
const {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withDangerousMod,
} = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/**
 * Keeps the app's files out of backups, since they belong to one installation: ids of the device,
 * push tokens, and a store whose key is not in the backup. On a new phone, they would send its
 * pushes to the old one.
 */
module.exports = function withoutBackup(config) {
  config = withDangerousMod(config, [
    'android',
    (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml')
      mkdirSync(folder, { recursive: true })
      for (const [name, rules] of Object.entries(androidRules)) {
        writeFileSync(join(folder, `${name}.xml`), rules)
      }
      return project
    },
  ])

  config = withAndroidManifest(config, (manifest) => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults)
    $['android:fullBackupContent'] = '@xml/no_backup'
    $['android:dataExtractionRules'] = '@xml/no_data_extraction'
    return manifest
  })

  return withAppDelegate(config, (delegate) => {
    delegate.modResults.contents = keepStoresOnIphone(delegate.modResults.contents)
    return delegate
  })
}

// Android backs up only the files that are named here. There is no file of this name.
const nothing = '<include domain="file" path="nothing"/>'

const androidRules = {
  // For Android 11 and older.
  no_backup: `<full-backup-content>${nothing}</full-backup-content>\n`,
  no_data_extraction: [
    '<data-extraction-rules>',
    `  <cloud-backup>${nothing}</cloud-backup>`,
    `  <device-transfer>${nothing}</device-transfer>`,
    '</data-extraction-rules>\n',
  ].join('\n'),
}

const keepStoresOnIphone = (source) =>
  mergeContents({
    tag: 'no-backup',
    src: source,
    newSrc: [
      '    let documents = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask)[0]',
      '    var stores = documents.appendingPathComponent("mmkv", isDirectory: true)',
      '    var onThisPhone = URLResourceValues()',
      '    onThisPhone.isExcludedFromBackup = true',
      '    try? FileManager.default.createDirectory(at: stores, withIntermediateDirectories: true)',
      '    try? stores.setResourceValues(onThisPhone)',
    ].join('\n'),
    anchor: /didFinishLaunchingWithOptions/,
    offset: 2,
    comment: '//',
  }).contents
