import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useMissionProgram } from './missionRequests'
import { MissionStamp, type MissionStampProps } from './MissionStamp'
import { useSteady } from './parts/useSteady'

interface MissionProgramMiniProps {
  navigation: MissionStampProps['navigation']
  /** See `useMissionProgram`. */
  freshForMs?: number
  style?: StyleProp<ViewStyle>
}

/** The customer's stamps, once they are known. Each visit of the screen asks for them anew. */
export function MissionProgramMini({ freshForMs, ...card }: MissionProgramMiniProps) {
  const { userId, current } = useMissionProgram({ isEnabled: useIsFocused(), freshForMs })
  return <SteadyCard key={userId} current={current} {...card} />
}

interface SteadyCardProps extends Omit<MissionProgramMiniProps, 'freshForMs'> {
  current: MissionStampProps['data'] | undefined
}

function SteadyCard({ current, navigation, style }: SteadyCardProps) {
  const shown = useSteady(current)
  if (!shown) return null
  return (
    <View style={[isTablet() ? styles.wide : styles.narrow, style]}>
      <MissionStamp isMiniVersion data={shown} navigation={navigation} isTablet={isTablet()} />
    </View>
  )
}

const styles = StyleSheet.create({
  narrow: { padding: spacing[4] },
  wide: { padding: spacing[6] },
})
