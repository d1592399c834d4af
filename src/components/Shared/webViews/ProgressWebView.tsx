import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import type { WebViewProps } from '../../../platform/webView'
import { palette } from '../tokens'
import { RetryingWebView } from './RetryingWebView'

/** A web view below a thin progress bar. */
export function ProgressWebView(webView: WebViewProps) {
  const [progress, setProgress] = useState(0)
  return (
    <>
      <View style={styles.track}>
        {progress < 1 && <View style={[styles.progress, { width: `${progress * 100}%` }]} />}
      </View>
      <RetryingWebView
        {...webView}
        onLoadProgress={({ nativeEvent }) => setProgress(nativeEvent.progress)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  track: { height: 2, backgroundColor: palette.white },
  progress: { height: 2, backgroundColor: palette.primary },
})
