import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import type { ScreenNavigation } from '../../../core/routes'
import { useStrings } from '../../../state/strings'
import { MissionProgramMini } from '../../promotions/missions/MissionProgramMini'

interface CartEmptyStateProps {
  navigation: ScreenNavigation
}

export function CartEmptyState({ navigation }: CartEmptyStateProps) {
  const { cartEmpty, navigateToMarket } = useStrings()
  return (
    <>
      <MissionProgramMini navigation={navigation} />
      <EmptyContent picture={images.cart.empty} label={cartEmpty}>
        <Button isMain label={navigateToMarket} onPress={() => navigation.navigate('Market')} />
      </EmptyContent>
    </>
  )
}
