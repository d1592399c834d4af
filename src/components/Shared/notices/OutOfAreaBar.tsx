import { StyleSheet, View } from 'react-native'

import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

/** Shown at the end of the older shopping screens to customers outside the delivery area. */
export function OutOfAreaBar() {
  const { zonevalidate } = useStrings()
  const { is_success: isSignedIn, data } = useAppSelector(({ auths }) => auths.authModel)
  if (!isSignedIn || !data.is_not_in_area) return null
  return (
    <View style={styles.bar}>
      <Icon name="map-pin" size={30} color={palette.white} />
      <Typography variant="strong" style={styles.text}>
        {zonevalidate}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 70,
    paddingHorizontal: spacing[4],
    backgroundColor: palette.danger,
  },
  text: { flex: 1, fontSize: 16, color: palette.white },
})
