import { readFileSync } from 'fs'

/**
 * An iPhone may end an app that answers twice how a push is shown. The kit for notifications answers a
 * moment later, so the push service may do so only where that kit is not asked.
 */
it('an iPhone gets one answer for each push', () => {
  const folder = 'node_modules/@react-native-firebase/messaging/ios/RNFBMessaging'
  const source = readFileSync(`${folder}/RNFBMessaging+UNUserNotificationCenter.m`, 'utf8')
  const [, method = ''] =
    /willPresentNotification:\(UNNotification[\s\S]*?\{([\s\S]*?)\n\}\n/.exec(source) ?? []
  expect(method.match(/completionHandler\(/g)).toHaveLength(1)
  expect(method).toMatch(
    /CompletionHandler:completionHandler\];\s*\} else \{\s*completionHandler\(/,
  )
})
