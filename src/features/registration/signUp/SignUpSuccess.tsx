import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'

import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import { useStrings } from '../../../state/strings'
import { enterAsNewCustomer } from './newCustomer'
import type { RegisterReply } from './registerRequest'

const LEAVE_AFTER_MS = 2000
const BAR_WIDTH = 200

interface SignUpSuccessProps {
  navigation: Pick<ScreenProps<'SignUpSuccess'>['navigation'], 'reset'>
  route: { params: { registerModel?: object } }
}

/** The older last step of the registration. It asks nothing and opens the market automatically. */
export function SignUpSuccess({ navigation, route }: SignUpSuccessProps) {
  const strings = useStrings()
  const registered = route.params.registerModel as RegisterReply | undefined

  const finish = useEffectEvent((reply: RegisterReply) => {
    const session = reply.data?.autologin
    if (!session?.is_success) return Alert.alert(refusalOf(reply) || strings.error)
    enterAsNewCustomer(session)
    return timerAction(
      () => navigation.reset({ index: 0, routes: [{ name: 'Main' }] }),
      LEAVE_AFTER_MS,
    )
  })
  useEffect(() => {
    if (registered) return finish(registered) ?? undefined
  }, [registered])

  return (
    <View style={styles.page}>
      <Svg width={192} height={192} viewBox="0 0 192 192" aria-hidden>
        <Path
          d="M44 100l36 36l70-76"
          fill="none"
          stroke={palette.primary}
          strokeWidth={14}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
      <EndlessBar />
    </View>
  )
}

const EndlessBar = () => (
  <View style={styles.bar}>
    <Animated.View style={[styles.light, running]} />
  </View>
)

const running = {
  animationName: {
    from: { transform: [{ translateX: -BAR_WIDTH / 2 }] },
    to: { transform: [{ translateX: BAR_WIDTH }] },
  },
  animationDuration: '1200ms',
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
} as const

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[6],
    backgroundColor: palette.white,
  },
  bar: {
    width: BAR_WIDTH,
    height: 6,
    overflow: 'hidden',
    borderRadius: radii.full,
    backgroundColor: palette.darkAquaSpring,
  },
  light: { width: BAR_WIDTH / 2, height: '100%', backgroundColor: palette.primary },
})
