import { StyleSheet } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { SectionCard } from './SectionCard'

interface SectionRemarkProps {
  text?: string
  onInputPress: () => void
}

/** The remark on the order. A press opens it for editing. */
export function SectionRemark({ text = '', onInputPress }: SectionRemarkProps) {
  const strings = useStrings()
  return (
    <SectionCard SectionTitleProps={{ title: strings.remark }}>
      <Touchable onPress={onInputPress} style={styles.box}>
        <Typography variant="body2" style={text ? styles.text : styles.placeholder}>
          {text || strings.remarkCurrentOrder}
        </Typography>
      </Touchable>
    </SectionCard>
  )
}

const styles = StyleSheet.create({
  box: {
    minHeight: 44,
    justifyContent: 'center',
    marginHorizontal: spacing[4],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
  },
  text: { color: palette.gray[700] },
  placeholder: { color: palette.gray[400] },
})
