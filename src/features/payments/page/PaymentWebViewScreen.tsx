import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { AuthWebView } from '../../../components/Shared/page/AuthWebView'
import { palette } from '../../../components/Shared/tokens'
import {
  EN_PAYMENT_WEBVIEW,
  EN_TESSEL_WEBVIEW,
  TH_PAYMENT_WEBVIEW,
  TH_TESSEL_WEBVIEW,
} from '../../../core/config'
import { timerAction } from '../../../core/timers'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { userAuthAction } from '../../../state/users'
import { usePaymentBridge } from './webBridge'

const PULL_MS = 1500

const addressIn = (langId: string) =>
  langId === 'en' ? EN_TESSEL_WEBVIEW + EN_PAYMENT_WEBVIEW : TH_TESSEL_WEBVIEW + TH_PAYMENT_WEBVIEW

/** The payment tab: the web platform's page of everything that is due. */
export function PaymentWebViewScreen() {
  const dispatch = useAppDispatch()
  const langId = useAppSelector(({ settings }) => settings.langId)
  const [page, setPage] = useState({ address: '', loads: 0 })
  const [isPulled, setIsPulled] = useState(false)
  const [isAtTop, setIsAtTop] = useState(true)
  const { isBusy, onMessage } = usePaymentBridge()

  // What is due changes elsewhere, so each visit begins with a fresh page.
  const visit = useCallback(() => {
    if (!langId) return
    dispatch(userAuthAction())
    setPage(({ loads }) => ({ address: addressIn(langId), loads: loads + 1 }))
  }, [dispatch, langId])
  useFocusEffect(visit)

  function reload() {
    if (isPulled) return
    setIsPulled(true)
    setPage(({ address, loads }) => ({ address, loads: loads + 1 }))
    timerAction(() => setIsPulled(false), PULL_MS)
  }

  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <ScrollView
        contentContainerStyle={styles.page}
        refreshControl={
          <RefreshControl refreshing={isPulled} enabled={isAtTop} onRefresh={reload} />
        }
      >
        {page.address !== '' && (
          <AuthWebView
            key={page.loads}
            source={{ uri: page.address }}
            cacheEnabled={false}
            cacheMode="LOAD_NO_CACHE"
            startInLoadingState
            renderLoading={() => (
              <View style={StyleSheet.absoluteFill}>
                <LoadingOverlay visible text="" />
              </View>
            )}
            onScroll={({ nativeEvent }) => setIsAtTop(Math.floor(nativeEvent.contentOffset.y) <= 0)}
            onMessage={onMessage}
          />
        )}
      </ScrollView>
      <LoadingOverlay visible={page.address === '' || isBusy} text="" />
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  page: { flexGrow: 1 },
})
