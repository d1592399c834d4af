import { Button } from '../../components/Shared/form/Button'
import { EmptyContent } from '../../components/Shared/page/EmptyContent'
import { images } from '../../components/Shared/pictures/images'
import { NavigationService } from '../../core/NavigationService'
import { useStrings } from '../../state/strings'

/** Shown when no product was found. */
export function ProductNotFound() {
  const { productNotFound, navigateToMarket } = useStrings()
  return (
    <EmptyContent label={productNotFound} picture={images.information.notFound}>
      <Button
        isMain
        label={navigateToMarket}
        onPress={() => NavigationService.navigate('Market')}
      />
    </EmptyContent>
  )
}
