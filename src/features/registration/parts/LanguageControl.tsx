import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii } from '../../../components/Shared/tokens'
import { useLanguage } from '../../../state/strings'
import { useSwitchLanguage } from '../../../state/useSwitchLanguage'

interface LanguageControlProps {
  thai: string
  english: string
  style?: StyleProp<ViewStyle>
}

/** Two buttons side by side, Thai and English. The app's language is marked. */
export function LanguageControl({ thai, english, style }: LanguageControlProps) {
  const language = useLanguage()
  const switchLanguage = useSwitchLanguage()
  const options = [
    { code: 'th', label: thai },
    { code: 'en', label: english },
  ] as const

  return (
    <View style={[styles.control, style]} accessibilityRole="radiogroup">
      {options.map(({ code, label }) => {
        const isChosen = code === language
        return (
          <Touchable
            key={code}
            accessibilityRole="radio"
            accessibilityLabel={label}
            accessibilityState={{ checked: isChosen }}
            onPress={() => switchLanguage(code)}
            style={[styles.option, isChosen && styles.chosen]}
          >
            <Typography variant="body2" style={isChosen ? styles.chosenLabel : styles.label}>
              {label}
            </Typography>
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    padding: 2,
    borderRadius: radii.lg,
    backgroundColor: palette.darkGreen,
  },
  option: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.md,
  },
  chosen: { backgroundColor: palette.white },
  label: { color: palette.white },
  chosenLabel: { color: palette.primary, fontFamily: fonts.bold },
})
