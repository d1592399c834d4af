import { StyleSheet } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { useStrings } from '../../state/strings'
import { LanguageControl } from './parts/LanguageControl'

/** Shortcuts to several screens, for trying out the app. */
export function StartUp({ navigation }: ScreenProps<'StartUp'>) {
  const strings = useStrings()
  const ways = [
    { label: 'Splash', route: 'Splash' },
    { label: strings.login, route: 'Login' },
    { label: strings.register, route: 'SignUp' },
    { label: strings.market, route: 'Market' },
    { label: strings.basket, route: 'Reorder' },
    { label: strings.payment, route: 'Payment' },
  ] as const

  return (
    <ScreenContainer
      safeViewEdge={['top', 'right', 'bottom', 'left']}
      contentContainerStyle={styles.content}
    >
      <LanguageControl thai="ไทย" english="English" />
      {ways.map(({ label, route }) => (
        <Button
          key={route}
          variant="white"
          label={label}
          onPress={() => navigation.navigate(route)}
        />
      ))}
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    gap: spacing[3],
    padding: spacing[4],
  },
})
