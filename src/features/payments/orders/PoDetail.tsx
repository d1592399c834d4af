import { StyleSheet, View } from 'react-native'

import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { palette, spacing } from '../../../components/Shared/tokens'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'

/** Nothing opens this route now: a link with its name opens `OrderHistory` instead. */
export function PoDetail({ navigation }: ScreenProps<'PoDetail'>) {
  const isShown = useAppSelector(({ nav }) => nav.routeName === 'PoDetail')
  return (
    isShown && (
      <View style={styles.screen}>
        <ScreenHeader navigation={navigation} />
        <BaseText style={styles.name}>{' PoDetail '}</BaseText>
      </View>
    )
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  name: { padding: spacing[4], textAlign: 'center' },
})
