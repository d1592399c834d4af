import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { Modal } from '../../../components/Shared/dialogs/Modal'
import { RetryingWebView } from '../../../components/Shared/page/RetryingWebView'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { WEB_VIEW } from '../../../components/Shared/page/webViewStyle'
import { palette } from '../../../components/Shared/tokens'
import { PDPA_ACCOUNT_DELETION_ENDPOINT } from '../../../core/config'
import { useLanguage, useStrings } from '../../../state/strings'

/** Where the customer asks for the account to be deleted. The page itself finds out who asks. */
export function AccountDeletionPage({ onClose }: { onClose: () => void }) {
  const strings = useStrings()
  const path = useLanguage() === 'th' ? 'account-deletion' : 'en/account-deletion'
  const [progress, setProgress] = useState(0)

  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <ScreenHeader
        centerComponent={{ text: strings.accountDeletion }}
        leftComponent={<CloseMark size={32} onPress={onClose} style={styles.close} />}
      />
      <View style={styles.track}>
        {progress < 1 && <View style={[styles.progress, { width: `${progress * 100}%` }]} />}
      </View>
      <RetryingWebView
        source={{ uri: PDPA_ACCOUNT_DELETION_ENDPOINT + path }}
        incognito
        cacheEnabled={false}
        cacheMode="LOAD_NO_CACHE"
        onLoadProgress={({ nativeEvent }) => setProgress(nativeEvent.progress)}
        style={WEB_VIEW}
      />
    </Modal>
  )
}

const styles = StyleSheet.create({
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  track: { height: 2, backgroundColor: palette.white },
  progress: { height: 2, backgroundColor: palette.primary },
})
