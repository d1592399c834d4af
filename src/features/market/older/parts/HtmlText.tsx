import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../../components/Shared/tokens'
import { readHtml } from './readHtml'
import { MeasuredImage } from './MeasuredImage'

interface HtmlTextProps {
  html: string
  style?: StyleProp<ViewStyle>
}

/** Draws HTML as native text and pictures. Scripts in it are never run. */
export function HtmlText({ html, style }: HtmlTextProps) {
  return (
    <View style={[styles.blocks, style]}>
      {readHtml(html).map((block, index) =>
        block.type === 'image' ? (
          <MeasuredImage key={index} uri={block.uri} />
        ) : (
          <View key={index} style={styles.block}>
            {block.mark !== undefined && <Typography style={styles.text}>{block.mark}</Typography>}
            <Typography
              accessibilityRole={block.isHeading ? 'header' : 'text'}
              style={styles.words}
            >
              {block.runs.map(({ text, isBold }, place) => (
                <Typography
                  key={place}
                  style={[styles.text, block.isHeading && styles.heading, isBold && styles.bold]}
                >
                  {text}
                </Typography>
              ))}
            </Typography>
          </View>
        ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  blocks: { gap: spacing[2] },
  block: { flexDirection: 'row', gap: spacing[2] },
  text: { fontSize: 16, lineHeight: 24, color: palette.gray[800] },
  words: { flex: 1 },
  heading: { fontFamily: fonts.bold, fontSize: 18, lineHeight: 28 },
  bold: { fontFamily: fonts.bold },
})
