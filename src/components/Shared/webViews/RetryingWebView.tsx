import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { WebView, type WebViewProps } from '../../../platform/webView'
import { useStrings } from '../../../state/strings'
import { TryAgain } from '../page/TryAgain'
import { palette } from '../tokens'
import { sayNoApp } from './openOutside'

/**
 * A web view that offers to try again when its page cannot be reached, and shows an alert for a
 * link that cannot be opened.
 */
export function RetryingWebView(webView: WebViewProps) {
  const { download, error } = useStrings()
  const [attempts, setAttempts] = useState(1)
  return (
    <WebView
      key={attempts}
      renderError={() => (
        <View style={styles.failure}>
          <TryAgain onPress={() => setAttempts(attempts + 1)} />
        </View>
      )}
      onLinkFailure={sayNoApp}
      downloadingMessage={download}
      lackPermissionToDownloadMessage={error}
      {...webView}
    />
  )
}

const styles = StyleSheet.create({
  failure: { ...StyleSheet.absoluteFill, backgroundColor: palette.white },
})
