import { readFileSync } from 'fs'

/**
 * iOS may end an app that answers twice how to show a push. `expo-notifications` answers each push
 * a moment later, so Firebase may answer only when `expo-notifications` is not asked. Our patch of
 * the Firebase package sees to that. It can go once this test passes without it.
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
