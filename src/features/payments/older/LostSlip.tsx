import { useEffect } from 'react'

import { NavigationService } from '../../../core/NavigationService'
import { discard, hasLostPhoto, takeLostPhoto } from '../../../platform/files'
import { onCustomerChange } from '../../../state/customerChange'

onCustomerChange(() => {
  const photo = takeLostPhoto()
  if (photo) discard(photo)
})

/** Leads back to the payment who photographed a slip while Android had dropped the app. */
export function LostSlip() {
  useEffect(() => {
    if (!hasLostPhoto()) return
    void NavigationService.whenReady().then(() => NavigationService.navigate('PaymentBank'))
  }, [])
  return null
}
