import type { ReactNode } from 'react'

import { Button } from '../../components/Shared/form/Button'
import { EmptyContent } from '../../components/Shared/page/EmptyContent'
import { images } from '../../components/Shared/pictures/images'
import { NavigationService } from '../../core/NavigationService'
import { useStrings } from '../../state/strings'

interface ProductNotFoundProps {
  /** What to do next; the way to the market unless given. */
  children?: ReactNode
}

/** In place of products that there are none of. */
export function ProductNotFound({ children }: ProductNotFoundProps) {
  const { productNotFound, navigateToMarket } = useStrings()
  return (
    <EmptyContent label={productNotFound} picture={images.information.notFound}>
      {children ?? (
        <Button
          isMain
          label={navigateToMarket}
          onPress={() => NavigationService.navigate('Market')}
        />
      )}
    </EmptyContent>
  )
}
