import { useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { timerAction } from '../../../core/timers'
import { useArrivalsAtScreen } from '../../../core/useArrivals'
import { LoadingOverlay } from '../dialogs/LoadingOverlay'
import { RefreshControl } from '../lists/RefreshControl'
import { ScreenHeader } from '../page/ScreenHeader'
import { palette } from '../tokens'
import { AuthWebView, type AuthWebViewProps } from './AuthWebView'

interface WebPlatformScreenProps extends Omit<AuthWebViewProps, 'source' | 'style' | 'onScroll'> {
  /** The page; the screen waits while this is empty, and opens another page when it changes. */
  address: string
  /** The page is loaded again whenever this number changes. */
  loads?: number
  /** Covers the page while the screen works. */
  isBusy?: boolean
  /** Without a title there is no header. */
  title?: string
  backIcon?: ReactNode
  onBack?: () => void
}

const REST_MS = 1500

/** A page of the web platform, opened as the signed-in customer. Pulling it down loads it again. */
export function WebPlatformScreen({
  address,
  loads = 0,
  isBusy = false,
  title,
  backIcon,
  onBack,
  ...webView
}: WebPlatformScreenProps) {
  // A link to this screen opens `address` again, even if the customer has moved on to other pages.
  const arrivals = useArrivalsAtScreen()
  const [pulls, setPulls] = useState(0)
  const [isPulled, setIsPulled] = useState(false)
  const [isLeaving, setIsLeaving] = useState(false)
  const page = `${address} ${loads + pulls + arrivals}`
  /** The page that is scrolled down. A new page starts at its top, without a scroll event. */
  const [scrolledPage, setScrolledPage] = useState('')

  function reload() {
    if (isPulled) return
    setIsPulled(true)
    setPulls(pulls + 1)
    timerAction(() => setIsPulled(false), REST_MS)
  }

  /** Ignores a second press, which would also close the screen below. */
  function goBack() {
    if (isLeaving) return
    setIsLeaving(true)
    onBack?.()
    timerAction(() => setIsLeaving(false), REST_MS)
  }

  return (
    <SafeAreaView edges={title === undefined ? ['top'] : ['bottom']} style={styles.screen}>
      {title !== undefined && (
        <ScreenHeader
          centerComponent={{ text: title }}
          leftComponentIcon={backIcon}
          onLeftComponentPress={goBack}
        />
      )}
      <ScrollView
        contentContainerStyle={styles.page}
        refreshControl={
          <RefreshControl
            refreshing={isPulled}
            enabled={scrolledPage !== page}
            onRefresh={reload}
          />
        }
      >
        {address !== '' && (
          <AuthWebView
            {...webView}
            key={page}
            source={{ uri: address }}
            cacheEnabled={false}
            cacheMode="LOAD_NO_CACHE"
            startInLoadingState
            renderLoading={() => (
              <View style={StyleSheet.absoluteFill}>
                <LoadingOverlay visible text="" />
              </View>
            )}
            onScroll={({ nativeEvent }) =>
              setScrolledPage(Math.floor(nativeEvent.contentOffset.y) > 0 ? page : '')
            }
          />
        )}
      </ScrollView>
      <LoadingOverlay visible={address === '' || isBusy} text="" />
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  page: { flexGrow: 1 },
})
