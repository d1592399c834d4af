import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import { fonts } from '../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../core/routes'
import { useStrings } from '../../../state/strings'
import { MissionProgramMini } from '../../promotions/missions/MissionProgramMini'

interface CartEmptyStateProps {
  /** Says why nothing is shown, when the cart need not be empty. */
  title?: string
  navigation: ScreenNavigation
}

export function CartEmptyState({ title, navigation }: CartEmptyStateProps) {
  const { cartEmpty, navigateToMarket } = useStrings()
  return (
    <>
      <MissionProgramMini navigation={navigation} />
      <EmptyContent picture={images.cart.empty} label={title ?? cartEmpty}>
        <Button
          label={navigateToMarket}
          labelStyle={{ fontFamily: fonts.bold }}
          onPress={() => navigation.navigate('Market')}
        />
      </EmptyContent>
    </>
  )
}
