import { Image, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { isTablet } from '../../../../core/device'
import type { Strings } from '../../../../strings/texts'

interface OrderHistoryEmptyProps {
  style?: StyleProp<ViewStyle>
  strings: Strings
  title?: string
  onButtonPress?: () => void
}

export function OrderHistoryEmpty({
  style,
  strings,
  title = '',
  onButtonPress,
}: OrderHistoryEmptyProps) {
  const pictureSize = isTablet() ? 240 : 120
  return (
    <View style={[styles.container, style]}>
      <Image
        source={images.cart.empty}
        resizeMode="contain"
        style={[styles.picture, { width: pictureSize, height: pictureSize }]}
        alt=""
      />
      <Typography variant="h2" align="center" style={styles.title}>
        {title || strings.orderIsEmpty}
      </Typography>
      <Touchable onPress={onButtonPress} style={styles.button}>
        <Typography align="center" color="contrast" style={styles.label}>
          {strings.navigateToMarket}
        </Typography>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  container: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing[4],
    paddingBottom: spacing[20],
  },
  picture: { marginBottom: spacing[6] },
  title: { color: palette.gray[800] },
  button: {
    width: 300,
    marginTop: spacing[4],
    paddingVertical: spacing[3],
    borderRadius: radii.xl,
    backgroundColor: palette.primary,
  },
  label: { fontSize: 18 },
})
