import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { Icon } from '../../components/Shared/pictures/Icon'
import { palette } from '../../components/Shared/tokens'
import { RouteName, type ScreenNavigation } from '../../core/routes'
import { timerAction } from '../../core/timers'
import { ModalPriority, ModalTypes, useModalManagerStore } from '../../dialogs/modalStore'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getMoEUnClickedCount } from '../../engagement/engagementInbox'
import { plainStore } from '../../platform/keyValueStore'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { NotificationPopover, type BellPlace } from './parts/NotificationPopover'

/** The storage key that records that this device has shown the pop-over. It is shown only once. */
const SEEN = 'isPopoverEnabled'
const popover = {
  type: ModalTypes.NOTIFICATION_POPOVER,
  priority: ModalPriority.LOW,
  targetRoute: [RouteName.MARKET],
}
const PAUSE_MS = 2000

interface NotificationButtonProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  style?: StyleProp<ViewStyle>
}

/** The bell, with a dot while there are unread notifications. A pop-over explains it once. */
export function NotificationButton({ navigation, style }: NotificationButtonProps) {
  const { notificationCenter } = useStrings()
  const isFocused = useIsFocused()
  const { width } = useWindowDimensions()
  const email = useAppSelector(({ auths }) => auths.authModel.data.email)
  const isAlone = useModalManagerStore(
    ({ modalList }) => modalList.length === 1 && modalList[0]?.type === popover.type,
  )
  const [unclicked, setUnclicked] = useState({ count: 0, email })
  const [place, setPlace] = useState<BellPlace>()
  const bell = useRef<View>(null)

  useEffect(() => {
    if (!email) return
    return timerAction(() => void announce(), PAUSE_MS)
  }, [email])

  useEffect(() => {
    if (!email || !isFocused) return
    let isLeft = false
    void getMoEUnClickedCount().then((count) => {
      if (count !== null && !isLeft) setUnclicked({ count, email })
    })
    return () => {
      isLeft = true
    }
  }, [email, isFocused])

  const measure = useEffectEvent(() =>
    bell.current?.measureInWindow((left, top) => {
      if (left > 0 && top > 0) setPlace({ left, top })
    }),
  )
  useEffect(() => {
    if (isAlone && isFocused) return timerAction(() => measure(), PAUSE_MS)
  }, [isAlone, isFocused])

  // The bell moves when the device is rotated.
  const follow = useEffectEvent(() => {
    if (place) measure()
  })
  useEffect(() => follow(), [width])

  const isPopoverShown = isAlone && isFocused && place !== undefined
  // The count belongs to one customer: never show the dot to the next one.
  const hasNews = Boolean(email) && unclicked.email === email && unclicked.count > 0

  function open() {
    FirebaseAnalytics.logNotificationCenter({
      screen_name: 'Market',
      reddot_status: hasNews ? 'true' : 'false',
      button_name: 'bell_icon',
    })
    navigation.navigate('NotificationScreen')
  }

  return (
    <>
      <Touchable
        accessibilityLabel={notificationCenter.header}
        onPress={open}
        style={[styles.button, style]}
      >
        <View ref={bell} collapsable={false} style={styles.bell}>
          <Icon name="bell" size={24} color={palette.white} />
          {hasNews && !isPopoverShown && <View style={styles.dot} />}
        </View>
      </Touchable>
      {isPopoverShown && <NotificationPopover bell={place} onClose={dismiss} />}
    </>
  )
}

async function announce() {
  const seen = await plainStore.getItem(SEEN).catch(() => 'unreadable')
  if (!seen) useModalManagerStore.getState().addModal(popover)
}

function dismiss() {
  useModalManagerStore.getState().removeModal(popover)
  void plainStore.setItem(SEEN, 'true').catch(() => {})
  FirebaseAnalytics.logNotificationCenter({
    screen_name: 'Market',
    button_name: 'got_it_button',
  })
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  bell: { width: 24, height: 24 },
  dot: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.maximunRed,
  },
})
