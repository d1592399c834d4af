import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { useStrings } from '../../../state/strings'

/** The header of a full-screen modal. */
export function WindowHeader({ title, onClose }: { title?: string; onClose: () => void }) {
  const strings = useStrings()
  return (
    <View style={styles.header}>
      <Touchable accessibilityLabel={strings.close} onPress={onClose} style={styles.close}>
        <Icon name="x" />
      </Touchable>
      {title && (
        <Typography variant="strong" style={styles.title}>
          {title}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  close: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, marginRight: 56, textAlign: 'center', fontSize: 19 },
})
