import { Image, StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { gradient } from '../../../../components/Shared/pictures/gradient'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { numberWithCommaFormat } from '../../../../core/money'
import { useStrings } from '../../../../state/strings'
import { fillText } from '../../../../strings/texts'
import { percentageOf } from '../coins'

interface SpendingProps {
  /** The paid amount, in baht. */
  inProgressValue: number
  /** The amount that is ordered and not paid yet, in baht. */
  pendingValue: number
  goalValue: number
}

interface ProgressCardContentProps extends SpendingProps {
  isComplete: boolean
  /** The number of coins that the customer earns by reaching the goal. */
  rewardPoint: number
  navigateToOtherPage: () => void
}

/** The customer's progress towards the goal, and a button for the next step. */
export function ProgressCardContent({
  isComplete,
  rewardPoint,
  navigateToOtherPage,
  ...spending
}: ProgressCardContentProps) {
  const { collectedAmount, coinCardComplete } = useStrings()
  const { inProgressValue, goalValue } = spending
  return (
    <View style={styles.card}>
      <Typography variant="h6" style={styles.dark}>
        {collectedAmount}
      </Typography>
      {isComplete ? (
        <View style={styles.row}>
          <Image source={images.coin.congrats} accessible={false} style={styles.congrats} />
          <Typography variant="h5" style={[styles.dark, styles.fill]}>
            {coinCardComplete.header}
          </Typography>
        </View>
      ) : (
        <Typography variant="h2" style={styles.dark}>
          {`฿ ${numberWithCommaFormat(inProgressValue)}`}
          <Typography variant="body3" style={styles.goal}>
            {` /${numberWithCommaFormat(goalValue)}`}
          </Typography>
        </Typography>
      )}
      <SpendingBar {...spending} />
      <View style={styles.row}>
        <Image source={images.coin.coinIcon} accessible={false} style={styles.coin} />
        <Typography variant="h6" style={styles.coins}>
          {rewardPoint}
        </Typography>
      </View>
      <NextStep isComplete={isComplete} {...spending} onPress={navigateToOtherPage} />
    </View>
  )
}

/**
 * The bar for the paid amount covers the bar for the ordered amount, of which only the lighter end
 * stays visible.
 */
function SpendingBar({ inProgressValue, pendingValue, goalValue }: SpendingProps) {
  const { buyMore, collectedAmount } = useStrings()
  const ordered = inProgressValue + pendingValue
  const paidPercentage = percentageOf(inProgressValue, goalValue)
  const totalPercentage = percentageOf(ordered, goalValue)
  const missing = Math.max(0, goalValue - ordered)
  return (
    <View>
      {missing > 0 && (
        <View style={styles.bubblePlace}>
          <Typography variant="h4" style={styles.bubble}>
            {buyMore.head + numberWithCommaFormat(missing) + buyMore.tail}
          </Typography>
          <View style={styles.pointer} />
        </View>
      )}
      <View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={collectedAmount}
        accessibilityValue={{ min: 0, max: 100, now: paidPercentage }}
        style={styles.track}
      >
        {totalPercentage > 0 && (
          <View style={[styles.bar, styles.ordered, { width: `${totalPercentage}%` }]} />
        )}
        {paidPercentage > 0 && (
          <View style={[styles.bar, styles.paid, { width: `${paidPercentage}%` }]}>
            {paidPercentage > 10 && (
              <Typography variant="body1" color="contrast">{`${paidPercentage}%`}</Typography>
            )}
          </View>
        )}
      </View>
    </View>
  )
}

interface NextStepProps extends SpendingProps {
  isComplete: boolean
  onPress: () => void
}

function NextStep({ isComplete, inProgressValue, pendingValue, onPress }: NextStepProps) {
  const { coinCardComplete, coinCardPending, coinCardInProgress } = useStrings()
  const [icon, texts, value] = isComplete
    ? [images.coin.flag, coinCardComplete, inProgressValue]
    : pendingValue > 0
      ? [images.coin.creditCard, coinCardPending, pendingValue]
      : [images.coin.shoppingCart, coinCardInProgress, 0]
  const lastLine = (
    <Typography variant="h4" color="primary" style={!isComplete && styles.underlined}>
      {texts.description}
    </Typography>
  )
  return (
    <View style={styles.step}>
      <Image source={icon} accessible={false} style={styles.stepIcon} />
      <View style={styles.fill}>
        <Typography variant="body2" style={styles.dark}>
          {fillText(texts.title, { values: numberWithCommaFormat(value) })}
        </Typography>
        {isComplete ? (
          lastLine
        ) : (
          <Touchable accessibilityRole="link" hitSlop={10} onPress={onPress} style={styles.link}>
            {lastLine}
          </Touchable>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.xl,
    ...gradient(`linear-gradient(180deg, ${palette.frostee}, ${palette.grannyApple})`),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  fill: { flex: 1 },
  dark: { color: palette.gray[800] },
  goal: { color: palette.gray[500] },
  congrats: { width: 40, height: 40 },
  coin: { width: 24, height: 24 },
  coins: { color: palette.brandOrange },
  bubblePlace: { alignItems: 'flex-end', marginBottom: spacing[1] },
  bubble: {
    paddingVertical: spacing[1],
    paddingHorizontal: spacing[3],
    overflow: 'hidden',
    borderRadius: radii.lg,
    color: palette.gray[800],
    backgroundColor: palette.sideCar,
  },
  pointer: {
    marginRight: spacing[4],
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: palette.sideCar,
  },
  track: {
    height: 24,
    overflow: 'hidden',
    borderRadius: radii.full,
    backgroundColor: palette.white,
  },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, borderRadius: radii.full },
  ordered: { backgroundColor: palette.magicMint },
  paid: {
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: spacing[2],
    ...gradient(`linear-gradient(90deg, ${palette.bush}, ${palette.primary})`),
  },
  step: {
    flexDirection: 'row',
    gap: spacing[3],
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.white,
    ...shadows[1],
  },
  stepIcon: { width: 28, height: 28 },
  link: { alignSelf: 'flex-start', marginVertical: spacing[2] },
  underlined: { textDecorationLine: 'underline' },
})
