import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ModalImageViewer } from '../../../components/Shared/dialogs/ModalImageViewer'
import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { imagesCDN } from '../../../core/imageAddresses'
import type { ScreenProps } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getCoinCollectNowPayload } from '../../../engagement/payloads'
import { Alert } from '../../../platform/alert'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings, type Language } from '../../../state/strings'
import { MissionNotFound } from '../missions/MissionNotFound'
import {
  coinFigures,
  coinState,
  isCampaignOpen,
  useCoinFeatureStore,
  useGetCoinInfo,
  usePostCoinClaimReward,
  usePostCoinOptIn,
  usePostCoinOverDueDate,
} from './coins'
import { CoinContent } from './parts/CoinContent'
import {
  CoinResultModal,
  initialModalObject,
  joined,
  notRewarded,
  rewarded,
} from './parts/CoinResultModal'
import { Footer } from './parts/Footer'
import { Header } from './parts/Header'

const content = getCoinCollectNowPayload('coin')

/** The customer's coin campaign: joining it, collecting, and claiming the coins. */
export function Coin(props: ScreenProps<'Coin'>) {
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  // The key resets the screen for another customer: a claim of the former one must not open a
  // dialog now.
  return <Campaign key={customerId} {...props} />
}

function Campaign({ navigation }: ScreenProps<'Coin'>) {
  const strings = useStrings()
  const language = useLanguage()
  const { description, button } = strings.missionProgram.notFound
  const userName = useAppSelector(({ auths }) => auths.authModel.data.shop_name)
  const isOn = useCoinFeatureStore(({ isFeatureEnable }) => isFeatureEnable)
  const info = useGetCoinInfo({ language })
  const overdue = usePostCoinOverDueDate()
  const optIn = usePostCoinOptIn({ language })
  const claim = usePostCoinClaimReward({ language })
  const [dialog, setDialog] = useState(initialModalObject)

  const data = info.data ?? {}
  const state = coinState(data)
  const isFirstLoad = [info, overdue].some((reading) => reading.isLoading && !reading.data)

  async function join() {
    FirebaseAnalytics.logCoinCollectNow(content)
    const outcome = await optIn.send()
    if (outcome?.isDone) setDialog(joined(strings))
    else if (outcome) tellFailure()
  }

  async function claimReward() {
    FirebaseAnalytics.logCoinClaim(content)
    const outcome = await claim.send()
    if (outcome?.isDone) setDialog(rewarded(strings, coinFigures(data)))
    else if (outcome?.state && outcome.state !== 'COMPLETE') setDialog(notRewarded(strings))
    else if (outcome) tellFailure()
  }

  function tellFailure() {
    Alert.alert(strings.error)
    void info.revalidate()
  }

  function closeDialog() {
    // Keep the text of the dialog until the dialog has faded out.
    setDialog({ ...dialog, isVisible: false })
    if (dialog.type === 'reward_fail') FirebaseAnalytics.logCoinPendingReward(content)
    else void info.revalidate()
    if (dialog.type === 'reward_success') FirebaseAnalytics.logCoinGetReward(content)
  }

  return (
    <ScreenContainer
      style={styles.page}
      contentContainerStyle={styles.body}
      headerComponent={<Header title={strings.collect_coins} navigation={navigation} />}
      footerComponent={
        <>
          {state === 'WAITING' && (
            <Footer
              title={isCampaignOpen(data) ? strings.startNow : strings.timeUp}
              disabled={!isCampaignOpen(data)}
              onPress={() => void join()}
            />
          )}
          <CoinResultModal data={dialog} onClosePress={closeDialog} />
          <LoadingOverlay visible={isFirstLoad || optIn.isFetching || claim.isFetching} text="" />
        </>
      }
    >
      {state !== '' && state !== 'WAITING' && (
        <CoinContent
          imageUri={imagesCDN.coin.coinEnded}
          state={state}
          data={{ userName, ...data }}
          navigation={navigation}
          onPressRewardAction={() => void claimReward()}
          isOverdueDate={overdue.data?.showOverDuePopUp === true}
        />
      )}
      {state !== '' && (
        <>
          <Typography variant="h5" align="center" style={styles.title}>
            {strings.morvella_coins_title}
          </Typography>
          {Boolean(data.coin?.tier) && (
            <CampaignPictures urls={picturesOf(data.coin?.tier ?? '', language)} />
          )}
        </>
      )}
      {state === '' && info.error && !info.isLoading && (
        <TryAgain onPress={() => void info.revalidate()} />
      )}
      {!isOn && (
        <MissionNotFound navigation={navigation} description={description} buttonLabel={button} />
      )}
    </ScreenContainer>
  )
}

/** The pictures that explain the campaign, from top to bottom. An unknown tier has no picture. */
function picturesOf(tier: string, language: Language) {
  const { first, second, bronze, silver, gold } = imagesCDN.coin.tier
  const tiers: Partial<Record<string, typeof bronze>> = {
    BRONZE: bronze,
    SILVER: silver,
    GOLD: gold,
  }
  return [first[language], second[language], tiers[tier]?.[language] ?? '']
}

const aspectRatios = [1900 / 3048, 1900 / 3779, 1900 / 1269]

function CampaignPictures({ urls }: { urls: string[] }) {
  const { morvella_coins_title } = useStrings()
  const viewer = useDisclosure()
  return (
    <>
      <Touchable
        accessibilityLabel={morvella_coins_title}
        activeOpacity={0.8}
        onPress={viewer.open}
      >
        {urls.map((url, index) => (
          <RemoteImage key={index} uri={url} style={{ aspectRatio: aspectRatios[index] }} />
        ))}
      </Touchable>
      <ModalImageViewer
        isOpen={viewer.isOpen}
        onPressBack={viewer.close}
        options={{
          imageUrls: urls.map((url) => ({ url })),
          onCancel: viewer.close,
          saveToLocalByLongPress: false,
          menuContext: {},
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: palette.white },
  body: {
    ...column,
    gap: spacing[6],
    padding: spacing[4],
  },
  title: { color: palette.gray[800] },
})
