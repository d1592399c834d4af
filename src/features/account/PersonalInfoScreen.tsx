import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'

import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { WebPlatformScreen } from '../../components/Shared/webViews/WebPlatformScreen'
import {
  EN_PERSONAL_INFO_WEBVIEW,
  EN_TESSEL_WEBVIEW,
  TH_PERSONAL_INFO_WEBVIEW,
  TH_TESSEL_WEBVIEW,
} from '../../core/config'
import type { ScreenProps } from '../../core/routes'
import { timerAction } from '../../core/timers'
import { isPlatformPage, readPageMessage } from '../../core/webPlatform'
import type { WebViewMessageEvent } from '../../platform/webView'
import { useAppDispatch, useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { userAuthAction } from '../../state/users'
import { LeaveConfirmationModal } from './parts/LeaveConfirmationModal'

const ActionType = { LEAVE_PAGE: 'LEAVE_PAGE' } as const
const StatusType = { SUCCESS: 'SUCCESS', BLOCK: 'BLOCK' } as const

interface PersonalInfoBridgeMessage {
  /** Messages with any code but "SUCCESS" and "WARNING" are ignored. */
  code: string
  data: { action?: string; status?: string } | null
}

const PAGE_PATH = '/user/account-information'

/** The wait before the screen closes, while the customer's record loads again. */
const LEAVING_MS = 1000

/** The web platform's page on which customers edit their personal information. */
export function PersonalInfoScreen({ navigation }: ScreenProps<'PersonalInfoScreen'>) {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const langId = useAppSelector(({ settings }) => settings.langId)
  const [visits, setVisits] = useState(0)
  const [isLeaveBlocked, setIsLeaveBlocked] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const question = useDisclosure()

  // Each visit loads the page again.
  useFocusEffect(useCallback(() => setVisits((count) => count + 1), []))

  function handleBridgeMessage({ nativeEvent: { url, data: text } }: WebViewMessageEvent) {
    if (!isPlatformPage(url, PAGE_PATH)) return
    const { code = '', data } = readPageMessage<PersonalInfoBridgeMessage>(text)
    const isValid = code === 'SUCCESS' || code === 'WARNING'
    if (!isValid || data?.action !== ActionType.LEAVE_PAGE || !data.status) return
    setIsLeaveBlocked(data.status === StatusType.BLOCK)
  }

  function leavePage() {
    question.close()
    setIsBusy(true)
    dispatch(userAuthAction())
    timerAction(() => {
      setIsBusy(false)
      if (navigation.isFocused()) navigation.goBack()
    }, LEAVING_MS)
  }

  return (
    <>
      <WebPlatformScreen
        title={strings.accountInformation}
        address={langId && visits > 0 ? addressIn(langId) : ''}
        loads={visits}
        isBusy={isBusy}
        onBack={isLeaveBlocked ? question.open : leavePage}
        onMessage={handleBridgeMessage}
        showsVerticalScrollIndicator={false}
      />
      <LeaveConfirmationModal
        isVisible={question.isOpen}
        onClosePress={leavePage}
        onEditPress={question.close}
      />
    </>
  )
}

const addressIn = (langId: string) =>
  langId === 'en'
    ? EN_TESSEL_WEBVIEW + EN_PERSONAL_INFO_WEBVIEW
    : TH_TESSEL_WEBVIEW + TH_PERSONAL_INFO_WEBVIEW
