import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { openOutside } from '../../../components/Shared/webViews/openOutside'
import { LINE_LINK } from '../../../core/config'

interface LineContactProps {
  text: string
  /** The text of the link. */
  contact: string
}

/** A link to the support chat in LINE, for help with a payment. */
export function LineContact({ text, contact }: LineContactProps) {
  return (
    <View style={styles.row}>
      <Typography variant="body2">{text}</Typography>
      <Touchable accessibilityRole="link" hitSlop={10} onPress={() => void openOutside(LINE_LINK)}>
        <Typography variant="body2" style={styles.link}>
          {contact}
        </Typography>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  link: { color: palette.primary, textDecorationLine: 'underline' },
})
