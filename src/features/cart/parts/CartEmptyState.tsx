import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import { fonts } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface CartEmptyStateProps {
  /** Says why nothing is shown, when the cart need not be empty. */
  title?: string
  onButtonPress: () => void
}

export function CartEmptyState({ title, onButtonPress }: CartEmptyStateProps) {
  const { cartEmpty, navigateToMarket } = useStrings()
  return (
    <EmptyContent picture={images.cart.empty} label={title ?? cartEmpty}>
      <Button
        label={navigateToMarket}
        labelStyle={{ fontFamily: fonts.bold }}
        onPress={onButtonPress}
      />
    </EmptyContent>
  )
}
