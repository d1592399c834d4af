import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { passwordSchema, passwordValidator, type PasswordRuleName } from './passwordRules'

const rows: PasswordRuleName[] = ['digits', 'lowercase', 'uppercase', 'min']

interface PasswordRuleChecklistProps {
  password?: string
  /** Shows the rules that are not met as errors, once the customer has been in the field. */
  isNotValidate?: boolean
  style?: StyleProp<ViewStyle>
}

/** The password rules, each marked as met or not while the customer types a new password. */
export function PasswordRuleChecklist({
  password = '',
  isNotValidate = false,
  style,
}: PasswordRuleChecklistProps) {
  const strings = useStrings()
  const failed = passwordValidator(password)

  function colorOf(rule: PasswordRuleName) {
    if (!failed.includes(rule)) return palette.success
    return isNotValidate ? palette.danger : palette.gray[500]
  }
  return (
    <View style={[styles.list, style]}>
      <Typography variant="body2" style={styles.title}>
        {strings.passwordValidateTitle}
      </Typography>
      {rows.map((rule) => (
        <View
          key={rule}
          accessible
          role="checkbox"
          accessibilityLabel={strings[passwordSchema[rule].text]}
          aria-checked={!failed.includes(rule)}
          aria-disabled
          tabIndex={-1}
          style={styles.rule}
        >
          <Icon name="check-circle" size={20} color={colorOf(rule)} />
          <Typography variant="body2" style={[styles.text, { color: colorOf(rule) }]}>
            {strings[passwordSchema[rule].text]}
          </Typography>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[2] },
  title: { color: palette.gray[800] },
  rule: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  text: { flex: 1 },
})
