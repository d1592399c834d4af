import { ScreenHeader } from '../../../../components/Shared/page/ScreenHeader'
import type { ScreenNavigation } from '../../../../core/routes'
import { SearchCartButtons } from '../../../catalogue/SearchCartButtons'

interface HeaderProps {
  title: string
  navigation: ScreenNavigation<'Coin'>
}

/** The header of the coins screen, with buttons for search and cart. */
export const Header = ({ title, navigation }: HeaderProps) => (
  <ScreenHeader
    centerComponent={{ text: title }}
    navigation={navigation}
    rightComponent={<SearchCartButtons navigation={navigation} />}
  />
)
