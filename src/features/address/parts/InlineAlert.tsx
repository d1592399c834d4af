import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'

type Severity = 'error' | 'success'

interface InlineAlertProps {
  severity?: Severity
  children: string
  style?: StyleProp<ViewStyle>
}

const grounds = { error: palette.errorBackground, success: palette.successBackground }

/** An error or success message within the page. */
export function InlineAlert({ severity = 'error', children, style }: InlineAlertProps) {
  return (
    <View
      accessibilityRole="alert"
      style={[styles.box, { backgroundColor: grounds[severity] }, style]}
    >
      <InlineAlertIcon severity={severity} />
      <Typography variant="strong" style={[styles.text, { color: palette[severity] }]}>
        {children}
      </Typography>
    </View>
  )
}

function InlineAlertIcon({ severity, size = 24 }: { severity: Severity; size?: number }) {
  const name = severity === 'success' ? 'check-circle' : 'alert-circle'
  return <Icon name={name} size={size} color={palette[severity]} />
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    width: '100%',
    padding: spacing[3],
    borderRadius: radii.lg,
  },
  text: { flex: 1, fontSize: 14 },
})
