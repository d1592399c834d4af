import { StyleSheet } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { ScreenHeader } from '../../../../components/Shared/page/ScreenHeader'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { fonts, palette } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import { useStrings } from '../../../../state/strings'
import { OlderCartButtons } from './OlderCartButtons'

interface CampaignHeaderProps {
  navigation: Pick<ScreenNavigation, 'navigate'>
  title: string
  goBack: () => void
  goSearch: () => void
  hideRightContainer?: boolean
}

export function CampaignHeader({
  navigation,
  title,
  goBack,
  goSearch,
  hideRightContainer = false,
}: CampaignHeaderProps) {
  const { back } = useStrings()
  return (
    <ScreenHeader
      centerComponent={{ text: title, style: styles.title }}
      leftComponent={
        <Touchable accessibilityLabel={back} onPress={goBack} style={styles.back}>
          <Icon name="chevron-left" color={palette.primary} />
          <Typography style={[styles.title, styles.backText]}>{back}</Typography>
        </Touchable>
      }
      rightComponent={
        !hideRightContainer && (
          <OlderCartButtons
            navigation={navigation}
            onSearch={goSearch}
            onBasket={() => navigation.navigate('Basket')}
          />
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.bold, fontSize: 18, color: palette.gray[800] },
  back: { flexDirection: 'row', alignItems: 'center', minWidth: 88, minHeight: 44 },
  backText: { color: palette.primary },
})
