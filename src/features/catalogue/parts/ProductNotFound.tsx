import type { ReactNode } from 'react'

import { EmptyContent } from '../../../components/Shared/EmptyContent'
import { images } from '../../../components/Shared/images'
import { useStrings } from '../../../state/strings'

/** In place of products that there are none of. */
export function ProductNotFound({ children }: { children?: ReactNode }) {
  const { productNotFound } = useStrings()
  return (
    <EmptyContent label={productNotFound} picture={images.information.notFound}>
      {children}
    </EmptyContent>
  )
}
