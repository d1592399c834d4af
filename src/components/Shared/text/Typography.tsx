import { Platform, StyleSheet } from 'react-native'

import { fonts, palette, typographyTokens } from '../tokens'
import { BaseText, type BaseTextProps } from './BaseText'

const { fontSizes } = typographyTokens

const variants = StyleSheet.create({
  body: { fontFamily: fonts.regular },
  normal: { fontFamily: fonts.regular },
  callout: {},
  footnote: {},
  strong: { fontFamily: fonts.bold },
  strongSarabun: { fontFamily: fonts.bold },
  largeTitle: { fontFamily: fonts.bold, fontSize: 24 },
  title: { fontFamily: fonts.bold, fontSize: 22 },
  title2: { fontFamily: fonts.bold, fontSize: 18 },
  title3: { fontFamily: fonts.bold, fontSize: 14 },
  caption: { fontSize: 14, color: '#494F5F' },
  h2: { fontFamily: fonts.bold, fontSize: fontSizes['2xl'] },
  h3: { fontFamily: fonts.bold, fontSize: fontSizes['3xl'] },
  h4: { fontFamily: fonts.bold, fontSize: fontSizes.sm },
  h5: { fontFamily: fonts.bold, fontSize: fontSizes.lg },
  h6: { fontFamily: fonts.bold, fontSize: fontSizes.md },
  caption1: { fontFamily: fonts.regular, fontSize: fontSizes.sm },
  body1: { fontFamily: fonts.regular, fontSize: fontSizes.xs },
  body2: { fontFamily: fonts.regular, fontSize: fontSizes.sm },
  body3: { fontFamily: fonts.regular, fontSize: fontSizes.md },
  notoCaption1: { fontFamily: fonts.regular, fontSize: fontSizes.sm },
  notoH6: { fontFamily: fonts.bold, fontSize: fontSizes.md },
})

export type TypographyVariant = keyof typeof variants

export interface TypographyProps extends BaseTextProps {
  variant?: TypographyVariant
  /** Any other colour belongs into `style`. */
  color?: 'default' | 'primary' | 'secondary' | 'contrast'
  align?: 'left' | 'center' | 'right'
  fullWidth?: boolean
  gutterBottom?: boolean
}

/** Text in one of the app's text styles. `style` overrides all other properties. */
export function Typography({
  variant = 'body',
  color = 'default',
  align = 'left',
  fullWidth = false,
  gutterBottom = false,
  style,
  ...text
}: TypographyProps) {
  return (
    <BaseText
      {...(align === 'center' && evenLines)}
      {...text}
      style={[
        styles.base,
        gutterBottom && styles.gutterBottom,
        color === 'primary' && styles.primary,
        color === 'contrast' && styles.contrast,
        alignments[align],
        fullWidth && styles.fullWidth,
        variants[variant],
        style,
      ]}
    />
  )
}

/**
 * Makes the lines of a centred text similar in length. Otherwise a short word is often left alone
 * on the last line, above all in Thai.
 */
const evenLines = { textBreakStrategy: 'balanced', lineBreakStrategyIOS: 'push-out' } as const

const alignments = StyleSheet.create({
  left: { textAlign: 'left' },
  center: { textAlign: 'center', ...Platform.select({ web: { textWrap: 'balance' } }) },
  right: { textAlign: 'right' },
})

const styles = StyleSheet.create({
  base: {
    fontFamily: fonts.regular,
    color: '#000000',
    ...Platform.select({ android: { fontWeight: 'normal' } }),
  },
  gutterBottom: { marginBottom: 16 },
  primary: { color: palette.primary },
  contrast: { color: palette.white },
  fullWidth: { width: '100%' },
})
