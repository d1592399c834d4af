import { StatusBar, StyleSheet, View } from 'react-native'

import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Icon } from '../../components/Shared/pictures/Icon'
import { fonts, palette } from '../../components/Shared/tokens'
import { useAppSelector } from '../../state/store'

/** A screen without content so far. A link with its name opens another screen (`linkOpens`). */
export function Referrer() {
  const isShown = useAppSelector((state) => state.nav.routeName === 'Referrer')
  if (!isShown) return null
  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <ScreenHeader
        centerComponent={{ text: 'Referrer', style: styles.title }}
        leftComponent={
          <View style={styles.sign}>
            <Icon name="arrow-left" size={28} color={palette.white} />
          </View>
        }
        containerStyle={styles.header}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  header: { backgroundColor: palette.primary, borderBottomWidth: 0 },
  sign: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: fonts.bold, fontSize: 20, color: palette.white },
})
