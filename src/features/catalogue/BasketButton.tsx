import { StyleSheet } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { Icon } from '../../components/Shared/pictures/Icon'
import { BaseText } from '../../components/Shared/text/BaseText'
import { fonts, palette, radii } from '../../components/Shared/tokens'
import { Swelling } from '../../platform/motion'
import { useStrings } from '../../state/strings'
import { useCartStore } from '../cart/cartStore'

interface BasketButtonProps {
  /** The number of products in the cart. */
  count: number
  onPress: () => void
  disabled?: boolean
  /** `color` is the colour of the icon, `groundColor` that of the bar behind it. */
  color?: string
  groundColor?: string
}

/** A button to the cart, with the number of products in it. */
export function CartButton(button: Omit<BasketButtonProps, 'count'>) {
  const count = useCartStore(({ localCart }) => localCart.skus.length)
  return <BasketButton {...button} count={count} />
}

export function BasketButton({
  count,
  onPress,
  disabled = false,
  color = palette.gray[800],
  groundColor = palette.white,
}: BasketButtonProps) {
  const strings = useStrings()
  const text = count > 99 ? '99+' : String(count)
  return (
    <Touchable
      accessibilityLabel={count > 0 ? `${strings.cart} ${text}` : strings.cart}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={styles.button}
    >
      <Icon name="basket" color={color} />
      {count > 0 && (
        <Swelling value={count} style={[styles.badge, { borderColor: groundColor }]}>
          <BaseText style={styles.count}>{text}</BaseText>
        </Swelling>
      )}
    </Touchable>
  )
}

const RING = 1.5

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: 2,
    left: 22,
    minWidth: 18 + 2 * RING,
    height: 18 + 2 * RING,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderWidth: RING,
    borderRadius: radii.full,
    backgroundColor: palette.maximunRed,
  },
  count: { fontFamily: fonts.bold, fontSize: 10, color: palette.white },
})
