import type { ReactNode, Ref } from 'react'
import {
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { SafeAreaView, type Edge } from 'react-native-safe-area-context'

import { BannerOutOfArea } from '../notices/BannerOutOfArea'
import { BannerPaymentOverdue } from '../notices/BannerPaymentOverdue'
import { BannerUpdatePersonalInfo } from '../notices/BannerUpdatePersonalInfo'

interface ScreenContainerProps extends ScrollViewProps {
  headerComponent?: ReactNode
  /** Stays below the scrolling body. */
  footerComponent?: ReactNode
  /** Scrolls above the children. */
  firstChildComponent?: ReactNode
  /** The style of the body. */
  style?: StyleProp<ViewStyle>
  contentCenter?: boolean
  /** For screens whose body is a list of its own. */
  disableScrollView?: boolean
  /** The edges on which the screen keeps out of notches and rounded corners. */
  safeViewEdge?: readonly Edge[]
  ref?: Ref<ScrollView>
}

const allButTop = ['right', 'bottom', 'left'] as const

/** The frame of a screen, with banners on overdue payments, e-mail address and delivery area. */
export function ScreenContainer({
  headerComponent,
  footerComponent,
  firstChildComponent,
  style,
  contentContainerStyle,
  contentCenter = false,
  disableScrollView = false,
  safeViewEdge = allButTop,
  children,
  ...scrollView
}: ScreenContainerProps) {
  return (
    <SafeAreaView edges={safeViewEdge} style={styles.fill}>
      {headerComponent}
      <BannerPaymentOverdue />
      <BannerUpdatePersonalInfo />
      <BannerOutOfArea />
      {disableScrollView ? (
        <View style={[styles.fill, style]}>{children}</View>
      ) : (
        <ScrollView
          testID="screen-content"
          overScrollMode="never"
          keyboardShouldPersistTaps="handled"
          {...scrollView}
          style={[styles.fill, style]}
          contentContainerStyle={[
            styles.content,
            contentCenter && styles.centered,
            contentContainerStyle,
          ]}
        >
          {firstChildComponent}
          {children}
        </ScrollView>
      )}
      {footerComponent}
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  centered: { alignItems: 'center', justifyContent: 'center' },
})
