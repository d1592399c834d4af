import { StyleSheet } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { Modal } from '../../../components/Shared/dialogs/Modal'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { ProgressWebView } from '../../../components/Shared/webViews/ProgressWebView'
import { WEB_VIEW } from '../../../components/Shared/webViews/webViewStyle'
import { PDPA_ACCOUNT_DELETION_ENDPOINT } from '../../../core/config'
import { useLanguage, useStrings } from '../../../state/strings'

/**
 * The web page on which the customer asks to delete the account. The page itself identifies the
 * customer.
 */
export function AccountDeletionPage({ onClose }: { onClose: () => void }) {
  const strings = useStrings()
  const path = useLanguage() === 'th' ? 'account-deletion' : 'en/account-deletion'

  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <ScreenHeader
        centerComponent={{ text: strings.accountDeletion }}
        leftComponent={<CloseMark size={32} onPress={onClose} style={styles.close} />}
      />
      <ProgressWebView
        source={{ uri: PDPA_ACCOUNT_DELETION_ENDPOINT + path }}
        incognito
        cacheEnabled={false}
        cacheMode="LOAD_NO_CACHE"
        style={WEB_VIEW}
      />
    </Modal>
  )
}

const styles = StyleSheet.create({
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
