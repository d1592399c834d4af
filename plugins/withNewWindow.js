const { withMainActivity } = require('expo/config-plugins')
const { mergeContents } = require('@expo/config-plugins/build/utils/generateCode')

/**
 * Android makes the window anew for some changes, such as another font size. Without this plugin,
 * Expo would end the old screens only after the new ones have started, and packages would miss that
 * the window has changed: the camera and the photo library would fail until the next start.
 */
module.exports = function withNewWindow(config) {
  return withMainActivity(config, (activity) => {
    activity.modResults.contents = mergeContents({
      tag: 'end-old-screens-first',
      src: activity.modResults.contents,
      newSrc: [
        '  override fun onDestroy() {',
        '    reactDelegate?.onHostDestroy()',
        '    super.onDestroy()',
        '  }',
      ].join('\n'),
      anchor: /class MainActivity/,
      offset: 1,
      comment: '//',
    }).contents
    return activity
  })
}
