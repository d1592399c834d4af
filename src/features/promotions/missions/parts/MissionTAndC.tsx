import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'

export interface MissionTermItem {
  label: string
  subLabel?: string[]
  imageUrl?: string
  imageStyle?: { aspectRatio: number }
}

interface MissionTAndCProps {
  title: string
  titleStyle?: StyleProp<TextStyle>
  description?: MissionTermItem[]
  style?: StyleProp<ViewStyle>
}

/** Terms and conditions as a numbered list. */
export function MissionTAndC({ title, titleStyle, description = [], style }: MissionTAndCProps) {
  return (
    <View style={[styles.list, style]}>
      <Typography variant="h4" accessibilityRole="header" style={[styles.title, titleStyle]}>
        {title}
      </Typography>
      {description.map(({ label, subLabel = [], imageUrl, imageStyle }, index) => (
        <View key={index}>
          <View style={styles.row}>
            <Typography variant="body1" style={styles.number}>{`${index + 1}.`}</Typography>
            <Typography variant="body1" style={styles.text}>
              {label}
            </Typography>
          </View>
          {subLabel.map((text) => (
            <View key={text} style={[styles.row, styles.subRow]}>
              <Typography variant="body1" style={styles.bullet}>
                {' • '}
              </Typography>
              <Typography variant="body1" style={styles.text}>
                {text}
              </Typography>
            </View>
          ))}
          {imageUrl && <RemoteImage uri={imageUrl} style={[styles.image, imageStyle]} />}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[1] },
  title: { color: palette.gray[800] },
  row: { flexDirection: 'row' },
  subRow: { paddingLeft: spacing[5] },
  number: { minWidth: spacing[5], color: palette.gray[500] },
  bullet: { color: palette.gray[500] },
  text: { flex: 1, color: palette.gray[500] },
  image: { width: '100%', marginVertical: spacing[3] },
})
