import { ImageBackground, StyleSheet, View } from 'react-native'

import { column } from '../../../components/Shared/page/column'
import { images } from '../../../components/Shared/pictures/images'
import { ThumbnailCard } from '../../../components/Shared/pictures/ThumbnailCard'
import { ProductStatusLabel } from '../../../components/Shared/text/ProductStatusLabel'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { numberWithCommaFormat } from '../../../core/money'
import { useStrings } from '../../../state/strings'

interface CouponCardProps {
  title?: string | null
  isActive?: boolean
  /** "FIXED" is an amount in baht, anything else a percentage. */
  type?: string | null
  amount?: number | null
  /** A formatted date, like the other dates here. */
  validDateStart?: string
  validDateEnd?: string
  /** Empty while the coupon is not used. */
  usedDate?: string
}

export function CouponCard({
  title,
  isActive = true,
  type,
  amount,
  validDateStart = '',
  validDateEnd = '',
  usedDate = '',
}: CouponCardProps) {
  const strings = useStrings()

  const picture = () => (
    <ImageBackground source={images.coupon.card} style={styles.picture}>
      <Typography align="center" style={styles.small}>
        {strings.discount}
      </Typography>
      <Typography align="center" numberOfLines={1} style={styles.amount}>
        {numberWithCommaFormat(amount ?? 0)}
      </Typography>
      <Typography align="center" style={styles.small}>
        {type === 'FIXED' ? strings.baht : '%'}
      </Typography>
    </ImageBackground>
  )
  const content = () => (
    <View style={styles.content}>
      <Typography variant="strong" style={styles.title}>
        {title}
      </Typography>
      {(validDateStart !== '' || validDateEnd !== '') && (
        <Typography variant="body1" style={styles.validity}>
          {`${strings.couponValidDate}: ${validDateStart} - ${validDateEnd}`}
        </Typography>
      )}
      {(usedDate !== '' || !isActive) && (
        <ProductStatusLabel
          tinySize
          variant="inactive"
          label={usedDate ? `${strings.couponUsed} ${usedDate}` : strings.inactivePromoCode}
          inactiveIcon={!usedDate}
          style={styles.status}
        />
      )}
    </View>
  )
  return <ThumbnailCard style={styles.card} renderThumbnail={picture} renderContent={content} />
}

const styles = StyleSheet.create({
  card: {
    ...column,
    marginVertical: spacing[1],
    borderRadius: radii.lg,
    backgroundColor: palette.white,
  },
  picture: { width: 80, height: 80, justifyContent: 'center' },
  small: { fontSize: 10, lineHeight: 15, color: palette.white },
  amount: { fontFamily: fonts.bold, fontSize: 22, lineHeight: 33, color: palette.white },
  content: { gap: spacing[1], paddingRight: spacing[4], paddingBottom: spacing[4] },
  title: { fontSize: 14, color: palette.gray[800] },
  validity: { color: palette.gray[500] },
  status: { alignSelf: 'flex-start', marginTop: spacing[1] },
})
