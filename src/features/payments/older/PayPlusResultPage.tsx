import { Image, ScrollView, StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { column } from '../../../components/Shared/page/column'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { LINE_ACCOUNT } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import type { PayplusRecord } from '../../../core/realtimeDatabase'
import { useStrings } from '../../../state/strings'
import { LineContact } from './LineContact'

export interface PayPlusStatus extends PayplusRecord {
  message?: string
  kbank_status_code?: string | number
}

const success = { icon: 'check-circle', color: palette.success } as const
const warning = { icon: 'alert-circle', color: palette.warning } as const
const failure = { icon: 'x-circle', color: palette.error } as const

const PAY_IN_APP = '02'

/**
 * The bank's code as a text of two digits. The bank sends texts or numbers; a missing or empty code
 * gives '', which is not a success.
 */
export const codeOf = (code: unknown) =>
  typeof code === 'number' ? String(code).padStart(2, '0') : String(code ?? '')

const looks: Partial<Record<string, typeof success | typeof warning>> = {
  '00': success,
  '01': warning,
  '04': warning,
}

export function PayPlusResultPage({ kbank_status_code, message }: PayPlusStatus) {
  const strings = useStrings()
  const code = codeOf(kbank_status_code)
  const { icon, color } = looks[code] ?? failure
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {code === PAY_IN_APP ? (
          <Tutorial />
        ) : (
          <>
            <Icon name={icon} size={96} color={color} testID={icon} />
            <Typography variant="h5" align="center" style={{ color }}>
              {message}
            </Typography>
          </>
        )}
      </ScrollView>
      <View style={styles.footer}>
        <LineContact text={strings.lineTo} contact={LINE_ACCOUNT} />
        <Button isMain label={strings.ok} onPress={() => NavigationService.navigate('Payment')} />
      </View>
    </>
  )
}

function Tutorial() {
  const strings = useStrings()
  const steps = [strings.tutorialKB1, strings.tutorialKB2, strings.tutorialKB3, strings.tutorialKB4]
  return (
    <>
      <View style={styles.steps}>
        <Typography variant="h5">{strings.tutorialTitleKB}</Typography>
        {steps.map((step) => (
          <Typography key={step} variant="body3">
            {step}
          </Typography>
        ))}
      </View>
      <Image
        source={images.payment.tutorial.kplus}
        accessibilityRole="image"
        accessibilityLabel={strings.tutorialKBshot}
        style={styles.picture}
      />
    </>
  )
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    padding: spacing[4],
  },
  steps: { alignSelf: 'center', width: '100%', maxWidth: 360, gap: spacing[1] },
  picture: { width: 293, height: 300, resizeMode: 'contain' },
  footer: {
    ...column,
    gap: spacing[3],
    padding: spacing[4],
  },
})
