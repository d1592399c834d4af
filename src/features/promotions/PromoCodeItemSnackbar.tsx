import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { Spinner } from '../../components/Shared/page/Spinner'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { hasTabletDialogs } from '../../core/device'
import { NavigationService } from '../../core/NavigationService'
import { isEmptyObject } from '../../core/serverValues'
import { timerAction } from '../../core/timers'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getPromoCodePayload, type ReportedPost } from '../../engagement/payloads'
import { useAppSelector } from '../../state/store'
import { useLanguage, useStrings } from '../../state/strings'
import {
  ButtonStatusType,
  usePostCollectPromocode,
  useQueryCheckPromocodeInWallet,
  useQueryPromoCodeDetail,
  type PromoCodeDetailView,
} from './promoCodes'

const LOCK_MS = 3000

function statusOf({ isExpired, isAvailable }: PromoCodeDetailView, isInWallet: boolean) {
  if (isInWallet) return ButtonStatusType.collected
  if (isExpired) return ButtonStatusType.expired
  return isAvailable ? ButtonStatusType.collect : ButtonStatusType.full
}

const labels = {
  COLLECT: 'collect',
  COLLECTED: 'collected',
  EXPIRED: 'expired',
  FULLY_REDEEMED: 'full',
} as const

interface PromoCodeItemSnackbarProps {
  post: ReportedPost & { promoCodeGuid?: string }
}

/** Offers the promo code of a post, which the customer can collect into the wallet. */
export function PromoCodeItemSnackbar({ post }: PromoCodeItemSnackbarProps) {
  const strings = useStrings()
  const { is_success: isSignedIn, data: customer } = useAppSelector(({ auths }) => auths.authModel)
  const params = { promoCodeGuid: post.promoCodeGuid ?? '' }
  const detail = useQueryPromoCodeDetail(params, useLanguage())
  const wallet = useQueryCheckPromocodeInWallet(params, undefined, isSignedIn)
  const collecting = usePostCollectPromocode()
  const [isLocked, setIsLocked] = useState(false)

  const code = detail.data
  const isKnown = !isSignedIn || Boolean(wallet.data)
  const status = code && isKnown && statusOf(code, !isEmptyObject(wallet.data?.promoCode))
  const reported = (shown: ButtonStatusType) =>
    getPromoCodePayload(post, shown, code?.code, code?.title)

  const reportView = useEffectEvent(() => {
    if (status && !isLocked) FirebaseAnalytics.logViewPromoCode(reported(status))
  })
  useEffect(() => reportView(), [code, wallet.data])

  useEffect(() => {
    if (isLocked) return timerAction(() => setIsLocked(false), LOCK_MS)
  }, [isLocked])

  if (!code) return null

  function collect({ code: text }: PromoCodeDetailView) {
    if (!isSignedIn) return NavigationService.navigate('SignUp')
    setIsLocked(true)
    const buyerID = String(customer.user_id)
    void collecting.send({ ...params, code: text, isParentCode: true, buyerID })
    FirebaseAnalytics.logClickPromoCode(reported(ButtonStatusType.collect))
  }

  const hasFailed = !status && Boolean(wallet.error) && !wallet.isLoading
  const isBusy = collecting.isFetching || (!status && !hasFailed)
  const isIdle = isBusy || isLocked || (!hasFailed && status !== ButtonStatusType.collect)
  const label = status ? strings.post_image.promocode.actions[labels[status]] : strings.tryAgain
  return (
    <View style={[styles.bar, hasTabletDialogs() && styles.narrowBar]}>
      <Typography variant="title3" color="primary" numberOfLines={2} style={styles.title}>
        {code.title}
      </Typography>
      <Button
        label={label}
        isDisable={isIdle}
        onPress={() => (hasFailed ? void wallet.revalidate() : collect(code))}
        labelStyle={[styles.label, isIdle && styles.idleLabel]}
        renderContent={isBusy ? () => <Spinner /> : undefined}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[3],
    minHeight: 52,
    paddingVertical: spacing[1],
    paddingHorizontal: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.aquaSpring,
  },
  narrowBar: { alignSelf: 'center' },
  title: { flexShrink: 1 },
  label: { fontFamily: fonts.bold },
  idleLabel: { color: palette.gray[700] },
  button: { minWidth: 72, minHeight: 44, paddingHorizontal: spacing[3] },
})
