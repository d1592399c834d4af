import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { radii, spacing } from '../../../components/Shared/tokens'

interface PaymentMethodTileProps {
  title: string
  subTitle?: string
  image?: ImageSourcePropType
  labelColor?: string
  backgroundColor: string
  smallLogo?: boolean
  onClickItem: () => void
  disable?: boolean
}

export function PaymentMethodTile({
  title,
  subTitle,
  image,
  labelColor = '#ffff',
  backgroundColor,
  smallLogo = false,
  onClickItem,
  disable = false,
}: PaymentMethodTileProps) {
  const color = { color: labelColor }
  return (
    <Touchable disabled={disable} onPress={onClickItem} style={[styles.tile, { backgroundColor }]}>
      <View style={styles.texts}>
        <Typography style={[styles.title, color]} variant="strong">
          {title}
        </Typography>
        {subTitle && (
          <Typography variant="body1" style={color}>
            {subTitle}
          </Typography>
        )}
      </View>
      {image && <Image source={image} style={[styles.logo, smallLogo && styles.smallLogo]} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[4],
    marginVertical: spacing[2],
    borderRadius: radii.lg,
  },
  texts: { flex: 1 },
  title: { fontSize: 20 },
  logo: { width: 64, height: 42, resizeMode: 'contain' },
  smallLogo: { width: 42 },
})
