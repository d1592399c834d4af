import { useRef, useState } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { DialogSurface } from '../../../components/Shared/dialogs/DialogSurface'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { gradient } from '../../../components/Shared/pictures/gradient'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getCoinCollectNowPayload } from '../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../state/strings'
import { usePostCoinCheck, usePostCoinPopOver } from './coins'

interface CoinButtonProps {
  navigation: { navigate: (route: 'Coin') => void }
  style?: StyleProp<ViewStyle>
}

const content = getCoinCollectNowPayload('popover')

/**
 * Opens the coins screen. The button first checks whether the customer has the coin programme, and
 * explains itself once in a pop-over.
 */
export function CoinButton({ navigation, style }: CoinButtonProps) {
  const language = useLanguage()
  const check = usePostCoinCheck({ language })
  const { send: rememberPopOver } = usePostCoinPopOver({ language })
  const [isPopOverClosed, setIsPopOverClosed] = useState(false)
  const button = useRef<View>(null)
  const [top, setTop] = useState(0)
  if (!check.data?.enabled) return null

  function openCoins() {
    navigation.navigate('Coin')
    FirebaseAnalytics.logCoinCollectNow(content)
  }
  function closePopOver() {
    void rememberPopOver({ showPopOver: false })
    setIsPopOverClosed(true)
  }
  return (
    <View
      ref={button}
      onLayout={() => button.current?.measureInWindow((_x, y) => setTop(y))}
      style={[styles.place, style]}
    >
      <Touchable onPress={openCoins}>
        <Pill />
      </Touchable>
      <PopOver
        isVisible={check.data.showPopOver === true && !isPopOverClosed && top > 0}
        top={top}
        onSeeMorePress={() => {
          closePopOver()
          navigation.navigate('Coin')
          FirebaseAnalytics.logCoinSeeMore(content)
        }}
        onClosePress={() => {
          closePopOver()
          FirebaseAnalytics.logCoinClose(content)
        }}
      />
    </View>
  )
}

function Pill() {
  const { collect_coins } = useStrings()
  return (
    <View style={styles.pill}>
      <View style={styles.coinFrame}>
        <Image source={images.coin.coinIcon} accessible={false} style={styles.coin} />
      </View>
      <Typography variant="h4" style={styles.label}>
        {collect_coins}
      </Typography>
    </View>
  )
}

interface PopOverProps {
  isVisible: boolean
  /** The distance of the button from the top of the screen. */
  top: number
  onSeeMorePress: () => void
  onClosePress: () => void
}

function PopOver({ isVisible, top, onSeeMorePress, onClosePress }: PopOverProps) {
  const { popoverCoinDescription, seeMore, close } = useStrings()
  return (
    <DialogSurface isVisible={isVisible} at="everywhere" onBack={onClosePress}>
      {/* This space above the bubble shrinks if the bubble would not fit below the button. */}
      <View style={[styles.above, { flexBasis: top }]} />
      <View accessibilityViewIsModal style={styles.popOver}>
        <Pill />
        <View style={styles.pointer} />
        <View style={styles.bubble}>
          <Typography variant="body2" color="contrast">
            {popoverCoinDescription}
          </Typography>
          <View style={styles.links}>
            <BubbleLink label={seeMore} onPress={onSeeMorePress} />
            <BubbleLink label={close} onPress={onClosePress} />
          </View>
        </View>
      </View>
    </DialogSurface>
  )
}

const BubbleLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable accessibilityRole="link" hitSlop={10} onPress={onPress}>
    <Typography variant="h4" color="contrast" style={styles.link}>
      {label}
    </Typography>
  </Touchable>
)

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    paddingLeft: spacing[1.5],
    paddingRight: spacing[4],
    borderWidth: 1,
    borderColor: palette.sideCar,
    borderRadius: radii.full,
    ...gradient(`linear-gradient(90deg, ${palette.sideCar}, ${palette.soapStone})`),
  },
  coinFrame: {
    width: 32,
    height: 32,
    borderRadius: radii.full,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  coin: { width: 40, height: 40 },
  label: { color: palette.gray[800] },
  above: { flexShrink: 1 },
  popOver: { alignItems: 'flex-end', paddingHorizontal: spacing[4], paddingBottom: spacing[4] },
  pointer: {
    marginTop: spacing[1],
    marginRight: spacing[8],
    borderLeftWidth: 8,
    borderRightWidth: 8,
    borderBottomWidth: 12,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: palette.darkShark,
  },
  bubble: {
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.darkShark,
  },
  links: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[6] },
  link: { textDecorationLine: 'underline' },
})
