import { ImageBackground, StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { gradient } from '../../../../components/Shared/pictures/gradient'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { dateTime, getLocaleFormatTimeFromDate } from '../../../../core/dates'
import { useLanguage, useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'

interface RewardContentProps {
  /** The campaign ended before the customer reached the goal. */
  isInComplete: boolean
  rewardPoint: number
  /** The value of a coin, in baht. */
  radio: number
  endedAt?: string | null
  rewardClaimed: boolean
  onPressRewardAction: () => void
}

/**
 * The coins that the customer can claim. The server checks at the claim whether the goal is
 * reached.
 */
export function RewardContent({
  isInComplete,
  rewardPoint,
  radio,
  endedAt,
  rewardClaimed,
  onPressRewardAction,
}: RewardContentProps) {
  const { coinReward, coins, redeem, redeemed } = useStrings()
  const language = useLanguage()
  const lastDay = getLocaleFormatTimeFromDate({
    // A campaign that ends at midnight has its last day before that.
    date: dateTime(endedAt ?? null).subtract(1, 'ms'),
    language,
    format: language === 'th' ? 'D MMMM BBBB' : 'D MMMM YYYY',
  })
  const text = { color: isInComplete ? palette.gray[500] : palette.gray[800] }
  return (
    <View style={styles.section}>
      <Typography variant="h6" style={styles.heading}>
        {coinReward.topHeader}
      </Typography>
      <View style={[styles.card, isInComplete ? styles.coldCard : styles.warmCard]}>
        <View style={styles.row}>
          <ImageBackground
            source={isInComplete ? images.coin.grayReward : images.coin.reward}
            accessible={false}
            style={styles.badge}
          >
            <Typography variant="h6" style={[styles.badgeNumber, text]}>
              {rewardPoint}
            </Typography>
            <Typography style={[styles.badgeWord, text]}>{coins}</Typography>
          </ImageBackground>
          <View style={styles.texts}>
            <Typography variant="h6" style={text}>
              {fillText(coinReward.header, { values: rewardPoint })}
            </Typography>
            <Typography variant="body1" style={text}>
              {coinReward.title}
            </Typography>
          </View>
          <Touchable
            disabled={isInComplete || rewardClaimed}
            accessibilityState={{ disabled: isInComplete || rewardClaimed }}
            onPress={onPressRewardAction}
            style={[
              styles.button,
              isInComplete && styles.endedButton,
              rewardClaimed && styles.claimedButton,
            ]}
          >
            <Typography variant="h4" color={rewardClaimed ? 'primary' : 'contrast'}>
              {rewardClaimed ? redeemed : redeem}
            </Typography>
          </Touchable>
        </View>
        <Typography variant="body1" style={text}>
          {fillText(coinReward.description, { values: radio })}
        </Typography>
        {lastDay !== '' && (
          <Typography variant="body1" style={text}>
            {fillText(coinReward.expired, { date: lastDay })}
          </Typography>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: spacing[2] },
  heading: { color: palette.gray[800] },
  card: { gap: spacing[1], padding: spacing[3], borderRadius: radii.xl },
  warmCard: gradient(`linear-gradient(135deg, ${palette.offYellow}, ${palette.tuftBush})`),
  coldCard: gradient(`linear-gradient(135deg, ${palette.gray[100]}, ${palette.trueGray[200]})`),
  row: {
    flexDirection: 'row',
    // On a narrow phone the button moves below the text.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing[3],
    marginBottom: spacing[2],
  },
  badge: { width: 66, height: 66, alignItems: 'center', paddingTop: spacing[2.5] },
  badgeNumber: { lineHeight: 22 },
  badgeWord: { fontSize: 10, lineHeight: 14 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
  button: {
    marginLeft: 'auto',
    minWidth: 70,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.darkShark,
  },
  endedButton: { backgroundColor: palette.gray[400] },
  claimedButton: { backgroundColor: palette.primaryBackground },
})
