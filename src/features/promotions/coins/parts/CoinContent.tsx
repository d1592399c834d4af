import { StyleSheet, View } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getCoinCollectNowPayload } from '../../../../engagement/payloads'
import { PostLegacy } from '../../../market/home/PostLegacy'
import { coinFigures, type CoinInfo } from '../coins'
import { CoinAlertPendingStatus } from './CoinAlertPendingStatus'
import { HeaderContent } from './HeaderContent'
import { InCompleteContent } from './InCompleteContent'
import { ProgressCardContent } from './ProgressCardContent'
import { RewardContent } from './RewardContent'

interface CoinContentProps {
  /** The picture for a campaign that ended before the customer reached the goal. */
  imageUri: string
  /** The result of `coinState`: trimmed and in capitals. */
  state: string
  data: CoinInfo & { userName?: string }
  navigation: Pick<ScreenNavigation, 'navigate'>
  onPressRewardAction: () => void
  isOverdueDate: boolean
}

/** The campaign for a customer who has joined it. */
export function CoinContent({
  imageUri,
  state,
  data,
  navigation,
  onPressRewardAction,
  isOverdueDate,
}: CoinContentProps) {
  const { coins, ratio, remainingDays, done, pending, goal } = coinFigures(data)
  const isComplete = state === 'COMPLETE'
  const isInComplete = state === 'IN_COMPLETE'

  function navigateToOtherPage() {
    const content = getCoinCollectNowPayload('coin')
    if (pending > 0) {
      navigation.navigate('Payment')
      FirebaseAnalytics.logCoinGoToPayment(content)
    } else {
      navigation.navigate('Market')
      FirebaseAnalytics.logCoinExploreMarket(content)
    }
  }

  return (
    <View style={styles.content}>
      <HeaderContent
        userName={data.userName}
        amountDay={remainingDays}
        isEndedTime={remainingDays <= 0 || isInComplete}
      />
      {isOverdueDate && <CoinAlertPendingStatus data={data} />}
      {isInComplete ? (
        <InCompleteContent imageUri={imageUri} inProgressValue={done} />
      ) : (
        <ProgressCardContent
          isComplete={isComplete}
          inProgressValue={done}
          pendingValue={pending}
          goalValue={goal}
          rewardPoint={coins}
          navigateToOtherPage={navigateToOtherPage}
        />
      )}
      <RewardContent
        isInComplete={isInComplete}
        rewardPoint={coins}
        radio={ratio}
        endedAt={data.coin?.endedAt}
        rewardClaimed={Boolean(data.rewardClaimed)}
        onPressRewardAction={onPressRewardAction}
      />
      <PostLegacy />
    </View>
  )
}

const styles = StyleSheet.create({ content: { gap: spacing[4] } })
