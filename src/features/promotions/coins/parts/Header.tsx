import { ScreenHeader } from '../../../../components/Shared/page/ScreenHeader'
import type { ScreenNavigation } from '../../../../core/routes'
import { SearchCartButtons } from '../../../catalogue/SearchCartButtons'

interface HeaderProps {
  title: string
  navigation: ScreenNavigation<'Coin'>
}

/** The title of the coins, with the ways back to shopping. */
export const Header = ({ title, navigation }: HeaderProps) => (
  <ScreenHeader
    centerComponent={{ text: title }}
    navigation={navigation}
    rightComponent={<SearchCartButtons navigation={navigation} />}
  />
)
