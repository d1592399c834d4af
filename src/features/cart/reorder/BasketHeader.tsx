import type { ComponentProps } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { SpareTopAppBar } from '../../../components/Shared/page/TopAppBar'
import { images } from '../../../components/Shared/pictures/images'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface BasketHeaderProps {
  navigation: ComponentProps<typeof SpareTopAppBar>['navigation']
  title: string
  /** The number of lines in the cart. */
  cartTotal?: number
  isDisabled?: boolean
  callBack?: () => void
  style?: StyleProp<ViewStyle>
}

export function BasketHeader({
  navigation,
  title,
  cartTotal = 0,
  isDisabled = false,
  callBack,
  style,
}: BasketHeaderProps) {
  return (
    <View style={style}>
      <ScreenHeader
        centerComponent={{ text: title }}
        isDisableLeftComponent
        rightComponent={
          <BasketCartButton total={cartTotal} isDisabled={isDisabled} onPress={callBack} />
        }
      />
      <SpareTopAppBar navigation={navigation} />
    </View>
  )
}

interface BasketCartButtonProps {
  total?: number
  isDisabled?: boolean
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function BasketCartButton({
  total = 0,
  isDisabled = false,
  onPress,
  style,
}: BasketCartButtonProps) {
  const { cart } = useStrings()
  return (
    <Touchable
      accessibilityLabel={total > 0 ? `${cart} ${total}` : cart}
      onPress={onPress}
      style={[styles.button, style]}
    >
      <Image source={images.icon.cart} accessible={false} style={styles.icon} />
      {total > 0 && (
        <View style={[styles.badge, isDisabled && styles.disabled]}>
          <BaseText style={styles.total}>{total}</BaseText>
        </View>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 26, height: 26, tintColor: palette.gray[600] },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 10,
    backgroundColor: palette.secondary,
  },
  disabled: { backgroundColor: palette.gray[400] },
  // White would be hard to read on this green.
  total: { fontFamily: fonts.bold, fontSize: 12, color: palette.deepBlack },
})
