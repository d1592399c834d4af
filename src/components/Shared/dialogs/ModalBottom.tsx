import type { ReactNode } from 'react'
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Typography } from '../text/Typography'
import { fonts, palette, radii, spacing } from '../tokens'
import { CloseMark } from './CloseMark'
import { Sheet } from './Sheet'

interface ModalBottomProps {
  visible?: boolean
  onClose?: () => void
  /** Android's back button does nothing here. */
  ignoresBack?: boolean
  /** The title, beside the close mark. */
  title?: string
  /** What screen readers call the sheet: its title unless given. */
  'aria-label'?: string
  /** The height of the sheet. Without it, the sheet is as high as its content. */
  height?: DimensionValue
  isCentered?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A sheet over the whole app, with a mark that closes it. */
export function ModalBottom({
  visible = false,
  onClose = () => {},
  ignoresBack = false,
  title,
  'aria-label': name = title,
  height,
  isCentered = false,
  style,
  children,
}: ModalBottomProps) {
  const insets = useSafeAreaInsets()
  return (
    <Sheet
      isOverApp
      isCentered={isCentered}
      aria-label={name}
      open={visible}
      onDismiss={(by) => {
        if (by !== 'back' || !ignoresBack) onClose()
      }}
      style={[
        styles.panel,
        isCentered && styles.card,
        { height, paddingBottom: (isCentered ? 0 : insets.bottom) + spacing[4] },
        style,
      ]}
    >
      <View style={styles.header}>
        {title && (
          <Typography accessibilityRole="header" align="center" style={styles.title}>
            {title}
          </Typography>
        )}
        <CloseMark size={20} onPress={onClose} style={styles.close} />
      </View>
      {children}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  panel: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 550,
    minHeight: 120,
    padding: spacing[4],
  },
  card: { borderRadius: radii['2xl'] },
  header: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'flex-end' },
  title: {
    flex: 1,
    marginLeft: spacing[6],
    fontFamily: fonts.bold,
    fontSize: 18,
    color: palette.gray[800],
  },
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    margin: -spacing[3],
  },
})
