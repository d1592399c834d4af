import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { ScreenHeader } from '../../../../components/Shared/page/ScreenHeader'
import { fonts, palette, typographyTokens } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface OrderDetailHeaderProps {
  navigation: { goBack: () => void }
  style?: StyleProp<ViewStyle>
  headerText?: string
}

export function OrderDetailHeader({ navigation, style, headerText = '' }: OrderDetailHeaderProps) {
  const strings = useStrings()
  return (
    <ScreenHeader
      navigation={navigation}
      placement="left"
      centerComponent={{
        text: headerText || strings.orderHistoryDetailsTitle,
        style: styles.title,
      }}
      containerStyle={style}
    />
  )
}

const styles = StyleSheet.create({
  title: {
    fontFamily: fonts.bold,
    fontSize: typographyTokens.fontSizes.md,
    color: palette.gray[800],
  },
})
