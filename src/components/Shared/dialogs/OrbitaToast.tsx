import { Image, StyleSheet, View } from 'react-native'

import { images } from '../pictures/images'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'

interface OrbitaToastData {
  type?: 'success' | 'error' | 'warning'
  /** Used when the toast has no message of its own. */
  message?: string
}

interface OrbitaToastProps {
  message?: string
  data?: OrbitaToastData
}

const icons = { success: images.icon.checkCircle2, error: images.icon.error }

/** A short dark row that confirms something or says that it failed. */
export function OrbitaToast({
  message,
  data: { type = 'success', ...data } = {},
}: OrbitaToastProps) {
  return (
    <View style={styles.plate}>
      {type !== 'warning' && (
        <Image source={icons[type]} resizeMode="contain" accessible={false} style={styles.icon} />
      )}
      <Typography variant="body2" color="contrast" style={styles.text}>
        {message || data.message}
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    alignSelf: 'stretch',
    marginVertical: spacing[1],
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[3],
    borderRadius: radii.sm,
    backgroundColor: palette.darkText,
  },
  icon: { width: spacing[6], height: spacing[6] },
  text: { flexShrink: 1, color: palette.white },
})
