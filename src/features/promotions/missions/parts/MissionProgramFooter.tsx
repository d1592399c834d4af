import { StyleSheet, View } from 'react-native'

import { Button } from '../../../../components/Shared/form/Button'
import { usePressLock } from '../../../../components/Shared/form/usePressLock'
import { palette, shadows, spacing } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getClickLinkEventPayload } from '../../../../engagement/payloads'

interface MissionProgramFooterProps {
  buttonLabel: string
  navigation: Pick<ScreenNavigation, 'navigate'>
}

export function MissionProgramFooter({ buttonLabel, navigation }: MissionProgramFooterProps) {
  const once = usePressLock()

  function continueShopping() {
    navigation.navigate('Market')
    FirebaseAnalytics.logClickContinueShopping(
      getClickLinkEventPayload(
        { event_category: 'Link', event_label: 'Click to continue shopping' },
        { link_from: 'MissionProgram', link_text: buttonLabel, link_to: 'Market' },
      ),
    )
  }

  return (
    <View style={styles.footer}>
      <Button
        isMain
        label={buttonLabel}
        onPress={() => once(continueShopping)}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {
    minHeight: 80,
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
    backgroundColor: palette.white,
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
  button: { width: '100%', maxWidth: 550, alignSelf: 'center' },
})
