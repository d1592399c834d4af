import { Platform, StyleSheet, type StyleProp, type TextStyle } from 'react-native'

import { BaseText } from '../../components/Shared/text/BaseText'
import { palette } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'

interface FormerPriceProps {
  price: string
  style?: StyleProp<TextStyle>
}

/** In browsers, a text can't have a label of its own, but a picture can. */
const labelled = Platform.select({ web: { role: 'img' } as const })

/** A struck price. Screen readers don't see the line through it, so its label says what it is. */
export function FormerPrice({ price, style }: FormerPriceProps) {
  const { formerPrice } = useStrings()
  return (
    <BaseText
      {...labelled}
      accessibilityLabel={`${formerPrice} ${price}`}
      style={[styles.price, style]}
    >
      {price}
    </BaseText>
  )
}

const styles = StyleSheet.create({
  price: { color: palette.hitGray, textDecorationLine: 'line-through' },
})
