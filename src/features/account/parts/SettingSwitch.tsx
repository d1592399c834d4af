import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, shadows } from '../../../components/Shared/tokens'
import { settingRow } from './settingRow'

interface SettingSwitchProps {
  title: string
  isOn: boolean
  onChange: (isOn: boolean) => void
}

export const SettingSwitch = ({ title, isOn, onChange }: SettingSwitchProps) => (
  <Touchable
    role="switch"
    accessibilityRole="switch"
    accessibilityLabel={title}
    accessibilityState={{ checked: isOn }}
    aria-checked={isOn}
    onPress={() => onChange(!isOn)}
    style={settingRow.row}
  >
    <Typography variant="body3" style={settingRow.title}>
      {title}
    </Typography>
    <View style={[styles.track, isOn && styles.on]}>
      <View style={styles.thumb} />
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  track: {
    width: 48,
    padding: 2,
    alignItems: 'flex-start',
    borderRadius: radii.full,
    backgroundColor: palette.geyser,
  },
  on: { alignItems: 'flex-end', backgroundColor: palette.primary },
  thumb: {
    width: 24,
    height: 24,
    borderRadius: radii.full,
    backgroundColor: palette.white,
    ...shadows[1],
  },
})
