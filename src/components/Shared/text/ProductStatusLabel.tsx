import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { textOf } from '../../../core/serverValues'
import { Icon } from '../pictures/Icon'
import { Typography } from './Typography'

interface ProductStatusLabelProps {
  label: string
  /** "info", "warning", "error", "success" or "inactive", in any case. */
  variant?: string | null
  outline?: boolean
  tinySize?: boolean
  tiniestSize?: boolean
  fullWidth?: boolean
  /** A grey chip with a sign before its text. */
  inactiveIcon?: boolean
  style?: StyleProp<ViewStyle>
  innerStyle?: StyleProp<TextStyle>
}

const INACTIVE = { color: '#26292C', background: '#E6E9EB' }
const INFO = { color: '#2d99df', background: '#cae4f7' }

const looks: Record<string, { color: string; background: string }> = {
  error: { color: '#DD1E1B', background: '#fac9c8' },
  info: INFO,
  warning: { color: '#D49002', background: '#f7e4bc' },
  success: INFO,
  inactive: INACTIVE,
}

/** A short status of a product or coupon. A variant that we don't know stays plain text. */
export function ProductStatusLabel({
  label,
  variant: givenVariant,
  outline = false,
  tinySize = false,
  tiniestSize = false,
  fullWidth = false,
  inactiveIcon = false,
  style,
  innerStyle,
}: ProductStatusLabelProps) {
  const variant = textOf(givenVariant) ?? 'INFO'
  const look = looks[variant.toLowerCase() || 'inactive']
  const lookStyle =
    look &&
    (outline
      ? { color: look.color, borderWidth: 1, borderColor: look.color }
      : { color: look.color, backgroundColor: look.background })
  return (
    <View style={[inactiveIcon && styles.withIcon, style]} testID="product-status-label">
      {inactiveIcon && <Icon name="info" size={16} color={INACTIVE.color} style={styles.icon} />}
      <Typography
        numberOfLines={1}
        fullWidth={fullWidth}
        testID={`product-status-label-${variant}`}
        style={[
          styles.chip,
          tinySize && styles.tiny,
          tiniestSize && styles.tiniest,
          lookStyle,
          innerStyle,
          inactiveIcon && styles.besideIcon,
        ]}
      >
        {label}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: {
    overflow: 'hidden',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 16,
  },
  tiny: { paddingVertical: 4, paddingHorizontal: 8, fontSize: 12 },
  tiniest: { paddingVertical: 2, paddingHorizontal: 6, fontSize: 10 },
  withIcon: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 4,
    backgroundColor: INACTIVE.background,
  },
  icon: { marginLeft: 8 },
  besideIcon: { flexShrink: 1, paddingHorizontal: 4, paddingRight: 8 },
})
