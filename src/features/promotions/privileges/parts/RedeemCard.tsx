import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { images } from '../../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { formatCouponExpired } from '../../../../core/dates'
import { GradingPointUtil } from '../../../../core/GradingPointUtil'
import { numberWithCommaFormat } from '../../../../core/money'
import { RedeemType, type RedeemItem } from '../../../../state/grading'
import { useStrings } from '../../../../state/strings'

/** Whether a reward has a price and an end date to show. Credit has neither. */
export const isShowInfoContent = (type?: RedeemItem['redeem_type']) => type !== RedeemType.CREDIT

interface RedeemCardProps {
  item: RedeemItem
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A reward with its price in points. */
export function RedeemCard({ item, onPress, style }: RedeemCardProps) {
  const { expiredQty } = useStrings()
  const isClosed = Boolean(item.is_disabled) || Boolean(item.is_locked)
  return (
    <Touchable
      disabled={isClosed}
      accessibilityState={{ disabled: isClosed }}
      onPress={onPress}
      style={[styles.card, style]}
    >
      <View>
        {item.redeem_image_url ? (
          <RemoteImage uri={item.redeem_image_url} style={styles.picture} />
        ) : (
          <Image
            source={images.general.defaultRedemptionItem}
            accessible={false}
            style={styles.picture}
          />
        )}
        {Boolean(item.is_disabled) && (
          <Typography variant="body1" color="contrast" style={styles.soldOut}>
            {expiredQty}
          </Typography>
        )}
      </View>
      <Typography variant="h4" numberOfLines={1} style={styles.name}>
        {item.redeem_name || 'ส่วนลด NN บาท'}
      </Typography>
      <Price item={item} />
      <NextGrade item={item} />
      {Boolean(item.is_locked) && (
        <View style={styles.cover}>
          <Image source={images.payment.card.locked} accessible={false} style={styles.lock} />
        </View>
      )}
    </Touchable>
  )
}

function Price({ item: { redeem_type, current_grading, end_date } }: { item: RedeemItem }) {
  const { expiredRedeemText } = useStrings()
  const isShown = isShowInfoContent(redeem_type)
  return (
    <View aria-hidden={!isShown} style={!isShown && styles.blank}>
      <View style={styles.price}>
        <Image source={images.general.coin} accessible={false} style={styles.coin} />
        <Typography variant="h2" style={styles.points}>
          {numberWithCommaFormat(current_grading?.point_used) || 'X,xxx'}
        </Typography>
      </View>
      <Typography variant="body1" style={styles.end}>
        {`${expiredRedeemText} ${end_date ? formatCouponExpired(end_date) : ''}`}
      </Typography>
    </View>
  )
}

function NextGrade({ item }: { item: RedeemItem }) {
  const strings = useStrings()
  const { redeem_type, current_grading, next_grading } = item
  if (GradingPointUtil.isMaxGrade(current_grading?.grading_id ?? 0)) return null

  const offer = [
    strings.confirmDiscountModal_remark_just,
    numberWithCommaFormat(next_grading?.point_used),
    strings.receivingScore_unit,
    strings.confirmDiscountModal_remark_for,
    ` ${next_grading?.grading_name ?? ''}`,
  ]
  return (
    <View style={styles.strip}>
      <Typography variant="body1" numberOfLines={2} align="center" color="primary">
        {isShowInfoContent(redeem_type) && offer.join(' ')}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  picture: { width: '100%', height: 160, backgroundColor: palette.offYellow },
  soldOut: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    paddingHorizontal: spacing[2],
    paddingVertical: spacing[0.5],
    backgroundColor: palette.maximunRed,
  },
  name: { paddingTop: spacing[2], paddingHorizontal: spacing[2], color: palette.gray[800] },
  blank: { opacity: 0 },
  price: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], padding: spacing[2] },
  coin: { width: 32, height: 32 },
  points: { flexShrink: 1, color: palette.brandOrange },
  end: { paddingHorizontal: spacing[2], paddingBottom: spacing[2], color: palette.gray[500] },
  strip: {
    flexGrow: 1,
    minHeight: 44,
    padding: spacing[1],
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.primaryBackground,
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.modalBackground,
  },
  lock: { width: 40, height: 40 },
})
