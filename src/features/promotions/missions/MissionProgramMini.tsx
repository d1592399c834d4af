import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useMissionProgram } from './missionRequests'
import { MissionStamp, type MissionStampProps } from './MissionStamp'
import { useSteady } from './useSteady'

type Navigation = Pick<MissionStampProps, 'navigation'>

/** The customer's stamp card, shown once it has loaded. Each visit of the screen loads it again. */
export function MissionProgramMini({ navigation }: Navigation) {
  const { userId, current } = useMissionProgram({ isEnabled: useIsFocused() })
  return <SteadyCard key={userId} current={current} navigation={navigation} />
}

function SteadyCard({ current, navigation }: Navigation & { current?: MissionStampProps['data'] }) {
  const shown = useSteady(current)
  return shown ? <MissionCard data={shown} navigation={navigation} /> : null
}

interface MissionCardProps extends Pick<MissionStampProps, 'navigation' | 'data'> {
  style?: StyleProp<ViewStyle>
}

/** A short stamp card. A press opens the programme. */
export function MissionCard({ data, navigation, style }: MissionCardProps) {
  return (
    <View style={[isTablet() ? styles.wide : styles.narrow, style]}>
      <MissionStamp isMiniVersion data={data} navigation={navigation} isTablet={isTablet()} />
    </View>
  )
}

const styles = StyleSheet.create({
  narrow: { padding: spacing[4] },
  wide: { padding: spacing[6] },
})
