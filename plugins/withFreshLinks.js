const { AndroidConfig, withMainActivity } = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/**
 * Android may end an app in the background and start it again with its first link. Without this
 * plugin, customers who come back by a new link would lose that link, and customers who just come
 * back would follow the first link again.
 */
module.exports = function withFreshLinks(config) {
  return withMainActivity(config, (activity) => {
    const source = AndroidConfig.CodeMod.addImports(
      activity.modResults.contents,
      ['android.content.Intent'],
      false,
    )
    const forgotten = mergeContents({
      tag: 'forget-followed-link',
      src: source,
      newSrc: [
        '    val isHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0',
        '    if (savedInstanceState != null || isHistory) intent = Intent(Intent.ACTION_MAIN)',
      ].join('\n'),
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '//',
    }).contents
    activity.modResults.contents = mergeContents({
      tag: 'keep-new-link',
      src: forgotten,
      newSrc: [
        '  override fun onNewIntent(intent: Intent) {',
        '    setIntent(intent)',
        '    super.onNewIntent(intent)',
        '  }',
      ].join('\n'),
      anchor: /class MainActivity/,
      offset: 1,
      comment: '//',
    }).contents
    return activity
  })
}
