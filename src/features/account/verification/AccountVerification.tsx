import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { palette, spacing } from '../../../components/Shared/tokens'
import { isFailure } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { AccountVerificationForm } from './parts/AccountVerificationForm'
import { PendingStatusView } from './parts/PendingStatusView'
import { VerifiedStatusView } from './parts/VerifiedStatusView'
import {
  useGetUserVerification,
  usePostUserVerification,
  type KycVerificationRequest,
} from './verification'

/** The status of the customer's verification and, while documents are needed, the form for them. */
export function AccountVerification({ navigation }: ScreenProps<'AccountVerification'>) {
  const strings = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const { data, error, isLoading, revalidate } = useGetUserVerification(useLanguage(), user.user_id)
  const request = usePostUserVerification()
  const [isAccepted, setIsAccepted] = useState(false)

  async function send(formData: KycVerificationRequest) {
    const reply = await request.send(formData)
    const isSuccess = !isFailure(reply) && reply.isSuccess === true
    setIsAccepted(isSuccess)
    // If the reply was lost, the documents may still have arrived.
    if (isSuccess || (isFailure(reply) && reply.error.status === undefined)) await revalidate()
    return isSuccess
  }

  function draw() {
    // Keep the form when only the status cannot be loaded: the customer would lose the documents
    // already picked.
    if (error && (!data || isAccepted)) return <TryAgain onPress={() => void revalidate()} />
    switch (data?.status) {
      case 'UNVERIFIED':
      case 'REJECTED':
        return (
          <AccountVerificationForm
            data={data}
            onArrowPress={send}
            isEndUser={user.is_end_user}
            isCompany={user.tax_info?.type === 'company'}
          />
        )
      case 'PENDING':
        return <PendingStatusView data={data} />
      case 'VERIFIED':
        return <VerifiedStatusView data={data} />
      default:
        return isLoading ? null : <TryAgain onPress={() => void revalidate()} />
    }
  }

  return (
    <View style={styles.screen}>
      <ScreenContainer
        headerComponent={
          <ScreenHeader
            centerComponent={{ text: strings.accountVerification }}
            navigation={navigation}
          />
        }
        contentContainerStyle={styles.content}
      >
        {draw()}
      </ScreenContainer>
      <LoadingOverlay visible={isLoading || request.isFetching} text="" />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.background },
  content: { padding: spacing[4] },
})
